import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';

/** Beside what somebody wrote: translates it, or shows their own words again. Nobody needs it who reads Korean. */
@Component({
  selector: 'app-translate-button',
  imports: [TranslatePipe],
  template: `
    @if (param.locale_ui() !== 'ko') {
      <button type="button" [attr.aria-label]="'Translate' | translate" [attr.aria-pressed]="translated()" (click)="pressed.emit()">
        <img alt="" width="24" height="24" [src]="translated() ? ass.trans_gray : ass.trans_blue" />
      </button>
    }
  `,
  styles: `
    /* Its sign ends where the words below it do. */
    :host {
      flex: none;
      margin-inline-end: calc((24px - var(--z-touch)) / 2);

      &:empty {
        display: none;
      }
    }

    button {
      width: var(--z-touch);
      height: var(--z-touch);
    }

    :host-context(.on-stage) img {
      filter: brightness(0) invert(1);
    }

    :host-context(.on-stage) [aria-pressed='true'] img {
      opacity: 0.6;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TranslateButton {
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;

  readonly translated = input.required<boolean>();
  readonly pressed = output();
}

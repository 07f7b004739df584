import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { Pops } from './pops';

/** The button that likes something, with how many do. */
@Component({
  selector: 'app-heart',
  imports: [Pops, TranslatePipe],
  template: `
    <button type="button" [appPops]="!!of().likeflg" [attr.aria-pressed]="!!of().likeflg" (click)="turn.emit()">
      <img [alt]="'Like_List' | translate" [src]="of().likeflg ? ass.heart_activ : ass.newlike" />
      {{ of().like }}
    </button>
  `,
  styles: `
    /* A number never breaks. */
    :host {
      flex: none;
    }

    button {
      display: flex;
      gap: 6px;
      align-items: center;
      min-width: 56px;
      height: var(--z-touch);
      padding: 0 var(--z-space-2);

      &[aria-pressed='true'] {
        color: var(--z-love);
      }
    }

    img {
      width: 24px;
      height: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Heart {
  readonly of = input.required<{ like: number; likeflg: number }>();
  readonly turn = output();
  protected readonly ass = AppAssets;
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Legal } from '@app/common/legal';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';

/** Says what a sign-up agrees to. Korean puts the verb last. */
@Component({
  selector: 'app-consent',
  imports: [TranslatePipe],
  template: `
    {{ 'Terms_Txt1' | translate }}
    @if (locale_ui() !== 'ko') {
      {{ 'Terms_Txt2' | translate }}
    }
    <button type="button" (click)="legal.goTerms(legal.documents.terms)">{{ 'CS_Terms' | translate }}</button>,
    <button type="button" (click)="legal.goTerms(legal.documents.privacy)">{{ 'CS_Privacy' | translate }}</button>
    @if (locale_ui() === 'ko') {
      <span>{{ 'Terms_Txt2' | translate }}</span>
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
      line-height: 1.6;
      text-align: center;
    }

    button {
      padding: var(--z-space-3) 0;
      margin: calc(-1 * var(--z-space-3)) 0;
      color: var(--z-accent);
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Consent {
  protected readonly legal = inject(Legal);
  protected readonly locale_ui = inject(ParamProvider).locale_ui;
}

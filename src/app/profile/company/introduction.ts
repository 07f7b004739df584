import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { type Translatable, Translator } from '@app/common/translate';
import { LinkedText } from '@app/common/ui/linked-text';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';

/** What a company says about itself, with its translation for readers of other languages. The tag holds what stands there without a text. */
@Component({
  selector: 'app-introduction',
  imports: [LinkedText, TranslatePipe],
  template: `
    <h2>{{ heading() | translate }}</h2>
    @if (text()) {
      <app-linked-text [text]="said().text" />
      @if (!mine() && param.locale_ui() !== 'ko') {
        <button type="button" (click)="doTranslate()">{{ (said().trans ? 'Original' : 'Translate') | translate }}</button>
      }
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
    }

    h2 {
      margin: 0 0 var(--z-space-2);
      font-size: var(--z-type-l);
    }

    button {
      min-height: var(--z-touch);
      padding: 0;
      font-size: var(--z-type-s);
      font-weight: var(--z-medium);
      color: var(--z-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Introduction {
  private readonly translator = inject(Translator);
  protected readonly param = inject(ParamProvider);

  readonly heading = input.required<TextKey>();
  /** Nobody needs a translation of their own words. */
  readonly mine = input(false);
  readonly text = input('', { transform: (text?: string) => text ?? '' });
  protected readonly said = linkedSignal((): Translatable<'text'> => ({ text: this.text() }));

  protected async doTranslate() {
    this.said.update(await this.translator.toggle(this.said(), 'text'));
  }
}

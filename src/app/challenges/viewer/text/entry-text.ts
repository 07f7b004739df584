import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { Translator } from '@app/common/translate';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';

/** What a performer says about their entry: two lines, and all of it after a tap. */
@Component({
  selector: 'app-entry-text',
  imports: [TranslatePipe, WrittenIn],
  template: `
    @if (opened()) {
      <button type="button" class="dim" [attr.aria-label]="'Close' | translate" (click)="opened.set(false); text.focus()"></button>
    }
    <div aria-live="polite" [class.whole]="opened()" (pointerdown)="keep($event)" (touchmove)="keep($event)" (wheel)="keep($event)">
      <button
        #text
        type="button"
        class="text"
        [class.two-lines]="!opened()"
        [attr.aria-expanded]="opened()"
        [attr.lang]="entry()().content | writtenIn"
        (click)="opened.set(!opened())"
      >
        {{ entry()().content }}
      </button>
    </div>
    @if (opened()) {
      <button type="button" class="translate" (click)="translate()">{{ (entry()().trans ? 'Original' : 'Translate') | translate }}</button>
    }
  `,
  styleUrl: './entry-text.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryText {
  private readonly translator = inject(Translator);
  readonly entry = input.required<Live<Entry>>();
  /** Another entry begins with two lines again. */
  protected readonly opened = linkedSignal({ source: this.entry, computation: () => false });

  /** Where all of it is read, a finger moves the text, not the entries. */
  protected keep(event: Event) {
    if (this.opened()) event.stopPropagation();
  }

  protected async translate() {
    const entry = this.entry();
    entry.update(await this.translator.toggle(entry(), 'content'));
  }
}

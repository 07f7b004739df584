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
      <button type="button" class="dim" [attr.aria-label]="'Close' | translate" (click)="opened.set(false)"></button>
      <div class="whole" (pointerdown)="$event.stopPropagation()" (wheel)="$event.stopPropagation()">
        <button type="button" class="text" [attr.lang]="entry()().content | writtenIn" (click)="opened.set(false)">{{ entry()().content }}</button>
      </div>
      <button type="button" class="translate" (click)="translate()">{{ (entry()().trans ? 'Original' : 'Translate') | translate }}</button>
    } @else {
      <button
        type="button"
        class="text two-lines"
        aria-expanded="false"
        [attr.lang]="entry()().content | writtenIn"
        (click)="opened.set(true)"
      >
        {{ entry()().content }}
      </button>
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

  protected async translate() {
    const entry = this.entry();
    entry.update(await this.translator.toggle(entry(), 'content'));
  }
}

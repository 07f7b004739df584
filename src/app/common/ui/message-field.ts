import { booleanAttribute, ChangeDetectionStrategy, Component, computed, type ElementRef, input, model, output, viewChild } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { filled } from '../forms/rules';

/** Where people write to each other: a field that grows with its words, and the button that sends them. Other buttons stand in the tag. */
@Component({
  selector: 'app-message-field',
  imports: [TranslatePipe],
  template: `
    <!-- Buttons beside the field leave it the focus, and with it the phone's keyboard. -->
    <form (submit)="send($event)" (mousedown)="keepFocus($event)">
      <ng-content />
      <div class="words">
        @if (isNearEnd()) {
          <small>{{ text().length }}&nbsp;/&nbsp;{{ max() }}</small>
        }
        <textarea
          #field
          rows="1"
          [maxLength]="max()"
          [placeholder]="hint()"
          [attr.aria-label]="hint()"
          [readonly]="locked()"
          [value]="text()"
          (input)="text.set(field.value)"
        ></textarea>
        <span aria-hidden="true">{{ text() }}&ngsp;</span>
      </div>
      <button class="send" [disabled]="!filled(text()) || locked()" [attr.aria-label]="action() | translate">
        <img alt="" width="24" height="24" [src]="ass.send_activ" />
      </button>
    </form>
  `,
  styleUrl: './message-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageField {
  protected readonly ass = AppAssets;
  protected readonly filled = filled;
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  readonly text = model.required<string>();
  readonly max = input.required<number>();
  /** Text as it is shown. */
  readonly hint = input.required<string>();
  /** Nothing changes while it is being sent. */
  readonly locked = input(false, { transform: booleanAttribute });
  /** What the button does. */
  readonly action = input<TextKey>('REPLY');
  readonly sent = output();
  /** People learn that the room for their words ends while there is some. */
  protected readonly isNearEnd = computed(() => this.text().length >= 0.9 * this.max());

  focus() {
    this.field().nativeElement.focus();
  }

  protected send(event: Event) {
    event.preventDefault();
    // Whoever has pressed the button by keys goes on writing.
    if ((event.target as HTMLElement).contains(document.activeElement)) this.focus();
    this.sent.emit();
  }

  /** Answers nothing: an event whose handler answers `false` is cancelled, and a tap on the field itself has to count. */
  protected keepFocus(event: Event) {
    if (event.target !== this.field().nativeElement) event.preventDefault();
  }
}

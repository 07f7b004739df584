import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/** A few words in a popup. They are counted, also past the most that can be sent. */
@Component({
  selector: 'app-words-field',
  template: `
    <label>
      <textarea
        [attr.aria-label]="name()"
        [placeholder]="hint()"
        [rows]="rows()"
        [value]="text()"
        (input)="text.set($any($event.target).value)"
      ></textarea>
      <span [class.over]="text().length > most()">{{ text().length }}&nbsp;/&nbsp;{{ most() }}</span>
    </label>
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: flex;
      flex-direction: column;
      padding: var(--z-space-3) var(--z-space-4);
      background: var(--z-field);
      border: 1px solid transparent;
      border-radius: var(--z-radius-m);

      &:focus-within {
        border-color: var(--z-accent);
      }
    }

    textarea {
      padding: 0;
      color: var(--z-text);
      background: none;
      border: 0;
      outline: 0;
      resize: none;

      &::placeholder {
        color: var(--z-text-soft);
      }
    }

    span {
      align-self: flex-end;
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
    }

    .over {
      color: var(--z-love);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordsField {
  readonly text = model('');
  /** Texts as they are shown: what it is for, and what stands there while it is empty. */
  readonly name = input.required<string>();
  readonly hint = input('');
  readonly most = input(500);
  readonly rows = input(3);
}

import { inject, Injectable, isSignal } from '@angular/core';
import { SendOnce } from '@app/core/api/send-once';
import { DatahelperProvider } from '@app/core/session/datahelper';

/**
 * What is written outlives its editor. Whoever closes it, or is led away by a failure, finds everything again when they
 * next open the same one; only what was sent is gone. Every editor gets its form here:
 *
 *     protected readonly form = this.unsent.open('post/create', () => new StoryForm());
 *     …
 *     this.unsent.forget('post/create');
 *
 * A form consists of signals, fields and plain values.
 */
@Injectable({ providedIn: 'root' })
export class Unsent {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly kept = new Map<string, { form: object; untouched: string }>();
  /** Whether an earlier try has arrived outlives the editor too. */
  readonly sends = new SendOnce();

  /** The form that this person left in this editor, or a new one. */
  open<T extends object>(editor: string, make: () => T): T {
    const kept = this.kept.get(this.placeOf(editor));
    if (kept && stateOf(kept.form) !== kept.untouched) return kept.form as T;
    const form = make();
    this.kept.set(this.placeOf(editor), { form, untouched: stateOf(form) });
    return form;
  }

  forget(editor: string) {
    this.kept.delete(this.placeOf(editor));
  }

  private placeOf(editor: string) {
    return `${this.datahelperProvider.getMyAcctId()} ${editor}`;
  }
}

const stateOf = (form: object) => JSON.stringify(form, (_, value: unknown) => (isSignal(value) ? value() : value));

import { inject, Injectable } from '@angular/core';
import { SendOnce } from '@app/core/api/send-once';
import { DatahelperProvider } from '@app/core/session/datahelper';

/**
 * Some editors are closed when their command fails. What was written waits here until the same person opens the same
 * editor again.
 */
@Injectable({ providedIn: 'root' })
export class Unsent {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private kept?: { place: string; form: object };
  /** Whether an earlier try has arrived outlives the editor too. */
  readonly sends = new SendOnce();

  keep(editor: string, form: object) {
    this.kept = { place: this.placeOf(editor), form };
  }

  take<T extends object>(editor: string): T | undefined {
    return this.kept?.place === this.placeOf(editor) ? (this.kept.form as T) : undefined;
  }

  forget() {
    this.kept = undefined;
  }

  private placeOf(editor: string) {
    return `${this.datahelperProvider.getMyAcctId()} ${editor}`;
  }
}

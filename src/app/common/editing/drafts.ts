import { computed, effect, inject, Injectable, Injector, isSignal, untracked, type WritableSignal } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Store } from '@app/device/store';

/** What a person has touched, by the places of its signals in the form, such as "texts.title.value". */
type Draft = Record<string, unknown>;
type Cell = WritableSignal<unknown>;

const key = 'drafts';

/**
 * What is written outlives its editor: whoever comes back to it finds everything again until it is sent, and after a
 * restart the words. A draft holds only what the person has touched, on top of what the editor would show now.
 *
 *     protected readonly form = this.drafts.open('post/create', () => new StoryForm());
 *     …
 *     this.drafts.forget('post/create');
 *
 * A form consists of signals, fields and plain values.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly store = inject(Store);
  private readonly kept = new Map(Object.entries(this.store.peek<Record<string, Draft>>(key) ?? {}));

  /** The form as it is made now, with this person's draft. It follows what they write as long as the `injector` lives. */
  open<T extends object>(editor: string, make: () => T, injector = inject(Injector)): T {
    const place = this.placeOf(editor);
    const form = make();
    const cells = cellsOf(form).map(([name, cell]) => ({ name, cell, isTouched: changed(cell) }));
    const draft = this.kept.get(place) ?? {};
    for (const { name, cell } of cells) if (name in draft) cell.set(draft[name]);
    effect(
      () => {
        const touched = cells.filter(({ isTouched }) => isTouched()).map(({ name, cell }) => [name, cell()]);
        untracked(() => this.keep(place, Object.fromEntries(touched)));
      },
      { injector },
    );
    return form;
  }

  forget(editor: string) {
    this.keep(this.placeOf(editor), {});
  }

  private keep(place: string, draft: Draft) {
    if (!Object.keys(draft).length && !this.kept.has(place)) return;
    if (Object.keys(draft).length) this.kept.set(place, draft);
    else this.kept.delete(place);
    const own = [...this.kept].filter(([name]) => name.startsWith(this.placeOf('')));
    this.store.keep(key, Object.fromEntries(own.map(([name, draft]) => [name, lasting(draft)])));
  }

  private placeOf(editor: string) {
    return `${this.datahelperProvider.getMyAcctId()} ${editor}`;
  }
}

const isWritable = (value: unknown): value is Cell => isSignal(value) && 'set' in value;

/** Whether a signal holds something else than now. Photos are long texts: they aren't compared while somebody types. */
const changed = (cell: Cell) => {
  const before = JSON.stringify(cell());
  return computed(() => JSON.stringify(cell()) !== before);
};

const cellsOf = (part: object, place = ''): [string, Cell][] =>
  Object.entries(part).flatMap(([name, value]): [string, Cell][] => {
    if (isWritable(value)) return [[place + name, value]];
    return value && typeof value === 'object' ? cellsOf(value, `${place}${name}.`) : [];
  });

/** Photos and videos that aren't in the media store yet end with the app. */
const isFile = (value: unknown) => typeof value === 'string' && /^(data|blob|capacitor|file):/.test(value);

const lasting = (draft: Draft): Draft => {
  const parts = Object.entries(draft).map(([name, value]) => [name, Array.isArray(value) ? value.filter((one) => !isFile(one)) : value]);
  return Object.fromEntries(parts.filter(([, value]) => !isFile(value)));
};

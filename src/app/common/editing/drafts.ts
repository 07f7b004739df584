import { computed, effect, inject, Injectable, Injector, isSignal, untracked, type WritableSignal } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Settings } from '@app/device/settings';

/** What a person has touched, by the places of its signals in the form, such as "texts.title.value". */
type Draft = Record<string, unknown>;
type Cell = WritableSignal<unknown>;

/** Each draft has a key of its own on the phone: tabs write side by side. */
const keyOf = (place: string) => `draft ${place}`;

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
  private readonly settings = inject(Settings);
  private readonly kept = new Map<string, Draft>();
  private readonly sent = new Map<string, Set<string>>();

  /** The form as it is made now, with this person's draft. It follows what they write as long as the `injector` lives. */
  open<T extends object>(editor: string, make: () => T, injector = inject(Injector)): T {
    const form = make();
    const cells = cellsOf(form).map(([name, cell]) => ({ name, cell, isTouched: changed(cell) }));
    const place = this.placeOf(editor);
    const draft = this.kept.get(place) ?? this.settings.peek<Draft>(keyOf(place)) ?? {};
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

  /** Whether something stands in an editor from before. */
  isBegun(editor: string) {
    const place = this.placeOf(editor);
    return this.kept.has(place) || !!this.settings.peek(keyOf(place));
  }

  /** Begins a form anew, as `make` makes it now. */
  empty<T extends object>(form: T, make: () => T) {
    const fresh = new Map(cellsOf(make()));
    for (const [name, cell] of cellsOf(form)) cell.set(fresh.get(name)!());
  }

  forget(editor: string) {
    this.keep(this.placeOf(editor), {});
    this.sent.delete(this.placeOf(editor));
  }

  /** Whether another tab has sent, or emptied, what stands here too. */
  async isGone(editor: string) {
    const place = this.placeOf(editor);
    const isKept = Object.keys(lasting(this.kept.get(place) ?? {})).length > 0;
    return isKept && !(await this.settings.look(keyOf(place))).some(([key]) => key === keyOf(place));
  }

  /** The fields that have been sent from an editor without an answer: the back end may have them. */
  risked(editor: string) {
    const place = this.placeOf(editor);
    const risked = this.sent.get(place) ?? new Set<string>();
    this.sent.set(place, risked);
    return risked;
  }

  private keep(place: string, draft: Draft) {
    const isEmpty = !Object.keys(draft).length;
    if (isEmpty) this.kept.delete(place);
    else this.kept.set(place, draft);
    const words = lasting(draft);
    const stays = Object.keys(words).length ? words : undefined;
    if (stays || this.settings.peek(keyOf(place))) this.settings.keep(keyOf(place), stays);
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

/** Photos and videos that aren't in the media host yet end with the app. */
const isFile = (value: unknown) => typeof value === 'string' && /^(data|blob|capacitor|file):/.test(value);

const lasting = (draft: Draft): Draft => {
  const parts = Object.entries(draft).map(([name, value]) => [name, Array.isArray(value) ? value.filter((one) => !isFile(one)) : value]);
  return Object.fromEntries(parts.filter(([, value]) => !isFile(value)));
};

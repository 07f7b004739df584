import { computed, DestroyRef, effect, ElementRef, inject, Injectable, Injector, isSignal, type WritableSignal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { type Print, printOf } from '@app/core/api/trace';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Settings } from '@app/device/settings';
import { Field } from '../forms/field';

/** What a person has touched, by the places of its signals in the form, such as "texts.title.value". */
type Fields = Record<string, unknown>;
/**
 * When it was last touched tells one draft from the next. Of one that is over, only that is left. `before` is what stood in its
 * form at first, where others can change that too.
 */
type Draft = { touched: number; fields?: Fields; before?: Record<string, Print> };
type Begun = Draft & { fields: Fields };
type Cell = WritableSignal<unknown>;

type Opening<T> = {
  /** The draft follows what is written as long as it lives. */
  injector?: Injector;
  /** What the form begins with, whatever the draft says. */
  begin?: (form: T) => unknown;
  /** Something that exists is changed there: what others have changed since then is newer than the draft. */
  exists?: boolean;
};

const shelf = 'draft ';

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
  private readonly router = inject(Router);
  private readonly kept = new Map<string, Draft>();
  private readonly sent = new Map<string, Set<string>>();

  constructor() {
    for (const [key, draft] of this.settings.under<Draft>(shelf)) {
      // Older apps keep nothing but the fields.
      if (!draft.touched) this.kept.set(key, { touched: Date.now(), fields: draft });
      else if (draft.fields) this.kept.set(key, draft);
      else void this.settings.remove(key);
    }
  }

  /** The form as it is made now, with this person's draft. */
  open<T extends object>(editor: string, make: () => T, { injector = inject(Injector), begin, exists }: Opening<T> = {}): T {
    const form = make();
    const cells = cellsOf(form).map(([name, cell]) => ({ name, cell, isTouched: changed(cell) }));
    const key = this.keyOf(editor);
    const first = Object.fromEntries(cells.map(({ name, cell }) => [name, printOf(JSON.stringify(cell()))]));
    const { touched = 0, fields = {}, before: then } = this.kept.get(key) ?? this.settings.peek<Draft>(key) ?? {};
    const isNewer = (name: string) => exists && then && first[name] !== then[name];
    // What was sent without an answer may be what stands there the next time: that isn't newer than what is written after it.
    const before = (known?: Draft['before']) => (exists && (known || !this.risked(editor).size) ? first : undefined);
    for (const { name, cell } of cells) if (name in fields && !isNewer(name)) cell.set(fields[name]);
    const now = computed(() => Object.fromEntries(cells.filter(({ isTouched }) => isTouched()).map(({ name, cell }) => [name, cell()])));
    const draft = { touched, fields: now(), before: before(then) };
    this.kept.set(key, draft);
    // Whoever has signed out since then left nothing on the phone.
    if (touched && !this.settings.peek(key)) this.store(key, draft);
    begin?.(form);
    const opened = now();
    // An editor that opens touches nothing.
    effect(() => now() !== opened && this.keep(key, { touched: Date.now(), fields: now(), before: before() }), { injector });
    return form;
  }

  /** The same for what its person gives up by leaving the page. */
  openHere<T extends object>(editor: string, make: () => T): T {
    this.onClosed(() => this.forget(editor));
    return this.open(editor, make);
  }

  /**
   * Calls once a person has closed the page on which they write. They haven't when it lay under the page of a message that they
   * have followed, nor when the app has put another page in its place: after a long time in the background, or home, where a
   * message leads whose page can't be shown.
   */
  onClosed(closed: () => unknown, taken?: () => unknown) {
    const { router } = this;
    const { url } = router;
    const page = inject<ElementRef<Element>>(ElementRef).nativeElement;
    let isReplaced = false;
    const steps = router.events.subscribe((step) => {
      if (!(step instanceof NavigationStart) || router.url !== url) return;
      isReplaced = step.navigationTrigger === 'imperative' && !!router.currentNavigation()?.extras.replaceUrl;
    });
    inject(DestroyRef).onDestroy(() => {
      steps.unsubscribe();
      if (isReplaced || page.closest('.ion-page-hidden')) taken?.();
      else closed();
    });
  }

  /** Whether something stands there that isn't sent. */
  isBegun(editor: string) {
    return Object.keys(this.kept.get(this.keyOf(editor))?.fields ?? {}).length > 0;
  }

  /** When what stands in an editor was last touched; 0 if it never was. */
  touched(editor: string) {
    return this.kept.get(this.keyOf(editor))?.touched ?? 0;
  }

  /** Begins a form anew, as `make` makes it now. */
  empty<T extends object>(form: T, make: () => T) {
    const fresh = new Map(cellsOf(make()));
    for (const [name, cell] of cellsOf(form)) cell.set(fresh.get(name)!());
  }

  /** It is sent, or given up. */
  forget(editor: string) {
    const key = this.keyOf(editor);
    const touched = this.touched(editor);
    this.kept.delete(key);
    this.sent.delete(key);
    void this.end(key, touched);
  }

  /** What another tab has begun since then stays. */
  private async end(key: string, touched: number) {
    await this.settings.look(key);
    const there = this.settings.peek<Draft>(key);
    if (there?.fields && there.touched !== touched) return;
    const isKept = await this.settings.set(key, touched ? { touched } : undefined);
    // A full phone still forgets: what is sent must not come back.
    if (!isKept) await this.settings.remove(key);
  }

  /** Whether another tab has sent what stands here. */
  async isSent(editor: string) {
    const key = this.keyOf(editor);
    await this.settings.look(key);
    const there = this.settings.peek<Draft>(key);
    return !!there && !there.fields && there.touched === this.touched(editor);
  }

  /** The fields that have been sent from an editor without an answer: the back end may have them. */
  risked(editor: string) {
    const key = this.keyOf(editor);
    const risked = this.sent.get(key) ?? new Set<string>();
    this.sent.set(key, risked);
    return risked;
  }

  private keep(key: string, draft: Begun) {
    this.kept.set(key, draft);
    this.store(key, draft);
  }

  private store(key: string, draft: Begun) {
    const fields = lasting(draft.fields);
    this.settings.keep(key, Object.keys(fields).length ? { ...draft, fields } : undefined);
  }

  /** Each draft has a key of its own on the phone: tabs write side by side. */
  private keyOf(editor: string) {
    return `${shelf}${this.datahelperProvider.getMyAcctId()} ${editor}`;
  }
}

const isWritable = (value: unknown): value is Cell => isSignal(value) && 'set' in value;

/** Whether a signal holds something else than now. Photos are long texts: they aren't compared while somebody types. */
const changed = (cell: Cell) => {
  const before = JSON.stringify(cell());
  return computed(() => JSON.stringify(cell()) !== before);
};

/** Why a field was refused isn't what somebody has written there, and may be over by the time they come back. */
const cellsOf = (part: object, place = ''): [string, Cell][] =>
  Object.entries(part instanceof Field ? { value: part.value, chosen: part.chosen } : part).flatMap(([name, value]): [string, Cell][] => {
    if (isWritable(value)) return [[place + name, value]];
    return value && typeof value === 'object' ? cellsOf(value, `${place}${name}.`) : [];
  });

/**
 * Photos and videos that aren't in the media host yet end with the app. Those whose place they took, or that stood beside them,
 * are there again.
 */
const isFile = (value: unknown): boolean =>
  Array.isArray(value) ? value.some(isFile) : typeof value === 'string' && /^(data|blob|capacitor|file):/.test(value);

const lasting = (fields: Fields): Fields => Object.fromEntries(Object.entries(fields).filter(([, value]) => !isFile(value)));

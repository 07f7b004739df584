import { computed, signal } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import type { Rule } from './rules';

/**
 * One entry of a form:
 *
 *     protected readonly form = { email: new Field(isEmail), ceo: new Field(filled) };
 *     …
 *     <app-text-field label="EMAIL" [field]="form.email" />
 */
export class Field {
  readonly value;
  /** The person has chosen its value from a list. That counts as a change, be it the same as before. */
  readonly chosen = signal(false);
  private readonly refusal = signal<{ text: string; why: TextKey } | undefined>(undefined);

  /** Why this very entry can't be sent, as the back end or the page says. */
  readonly refused = computed(() => (this.refusal()?.text === this.value() ? this.refusal()?.why : undefined));
  readonly valid = computed(() => this.rule(this.value()) && !this.refused());

  constructor(private readonly rule: Rule = () => true, first = '') {
    this.value = signal(first);
  }

  choose(text: string) {
    this.value.set(text);
    this.chosen.set(true);
  }

  /** The entry stays wrong, and its field says why, until it is changed. */
  refuse(why: TextKey) {
    this.refusal.set({ text: this.value(), why });
  }
}

/** What was typed, as commands send it. */
export const textsOf = <K extends string>(form: Record<K, Field>) =>
  Object.fromEntries(Object.entries<Field>(form).map(([name, { value }]) => [name, value()])) as Record<K, string>;

export const hasChoice = (form: Record<string, Field>) => Object.values(form).some(({ chosen }) => chosen());

/** What was chosen. */
export const choicesOf = <K extends string>(form: Record<K, Field>) =>
  Object.fromEntries(Object.entries<Field>(form).flatMap(([name, { chosen, value }]) => (chosen() ? [[name, value()]] : [])));

/** What a form still needs, named in the order of its page: fields that aren't valid yet, and whatever else isn't there. */
export const missing = (needs: Partial<Record<TextKey, Field | boolean>>) =>
  (Object.keys(needs) as TextKey[]).filter((name) => {
    const need = needs[name];
    return !(need instanceof Field ? need.valid() : need);
  });

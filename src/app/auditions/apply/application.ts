import { computed, signal } from '@angular/core';
import { Field } from '@app/common/forms/field';
import { lengthWithin, type Rule } from '@app/common/forms/rules';
import type { Fields } from '@app/core/api/fields';
import type { User } from '@app/core/user';

/** The lines of the profile that a performer may write anew for one application. */
const changeable = {
  Job: 'job', Location: 'location', Special: 'special', Career: 'career', User_Lang: 'lang', Height: 'height', Weight: 'weight',
} as const;
type Line = keyof typeof changeable;
const lines = Object.keys(changeable) as Line[];

/** What of the profile travels with an application. */
const carried = [
  'comment', 'genre', 'look', 'lang', 'hashtag', 'phone', 'job', 'height', 'weight', 'location', 'special', 'career', 'military',
] as const;
const measures: readonly string[] = ['height', 'weight'];
const isMeasure: Rule = (text) => /^\d*$/.test(text);

export const longestText = 2000;

/** What a performer answers to an audition's missions, and what of their profile reads differently there. */
export class Application {
  readonly video = signal('');
  readonly photos = signal<readonly string[]>([]);
  readonly words = new Field(lengthWithin(1, longestText));
  /** The performer wants to change lines of their profile. */
  readonly isChanging = signal(false);
  private readonly fields = Object.fromEntries(
    lines.map((line) => [line, new Field(measures.includes(changeable[line]) ? isMeasure : undefined)]),
  ) as Record<Line, Field>;
  /** What the profile said in these lines when they were last opened. */
  private readonly opened = signal<Partial<Record<Line, string>>>({});
  /** By the names of their lines; there are none until then. */
  readonly changes = computed((): Partial<Record<Line, Field>> => (this.isChanging() ? this.fields : {}));

  /** Opens the lines. Those in which nothing was written follow the profile, also when the performer comes back to them much later. */
  change(profile: User) {
    const now = Object.fromEntries(lines.map((line) => [line, String(profile[changeable[line]] || '')])) as Record<Line, string>;
    for (const line of lines) {
      const { value } = this.fields[line];
      if (!this.isChanging() || value() === this.opened()[line]) value.set(now[line]);
    }
    this.opened.set(now);
    this.isChanging.set(true);
  }

  /** The profile as this application carries it. What can't be right stays as the profile has it. */
  profile(profile: User): Fields<(typeof carried)[number]> {
    const changes = lines.flatMap((line) => {
      const field = this.changes()[line];
      return field?.valid() ? [[changeable[line], field.value()]] : [];
    });
    const now = { ...profile, ...Object.fromEntries(changes) };
    return Object.fromEntries(
      carried.map((field) => [field, measures.includes(field) ? Number(now[field]) || 0 : String(now[field] ?? '')]),
    ) as Fields<(typeof carried)[number]>;
  }
}

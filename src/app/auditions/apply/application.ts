import { signal } from '@angular/core';
import { Field, textsOf } from '@app/common/forms/field';
import { lengthWithin } from '@app/common/forms/rules';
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

export const longestText = 2000;

/** What a performer answers to an audition's missions, and what of their profile reads differently there. */
export class Application {
  readonly video = signal('');
  readonly photos = signal<readonly string[]>([]);
  readonly words = new Field(lengthWithin(1, longestText));
  /** By the names of their lines; there are none until the performer wants to change something. */
  readonly changes = signal<Partial<Record<Line, Field>>>({});
  /** What was sent last, whether or not it has arrived. */
  tried = '';

  change(profile: User) {
    const fields = lines.map((line) => [line, new Field(undefined, String(profile[changeable[line]] || ''))] as const);
    this.changes.set(Object.fromEntries(fields));
  }

  /** The profile as this application carries it. */
  profile(profile: User) {
    const changes = Object.entries(textsOf(this.changes() as Record<Line, Field>));
    const now = { ...profile, ...Object.fromEntries(changes.map(([line, text]) => [changeable[line as Line], text])) };
    return Object.fromEntries(
      carried.map((field) => [field, measures.includes(field) ? Number(now[field]) || 0 : String(now[field] ?? '')]),
    );
  }
}

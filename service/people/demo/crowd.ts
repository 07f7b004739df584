import { daysFrom } from '../../base/seoul';
import { agencies } from './companies';
import { idOf, users } from './cast';
import { performers, type PerformerKey } from './performers';
import { random, seedOf } from '../../demo/random';

/** How many of a hundred people know someone. */
const fame = (person: string) => 12 + (Math.abs(seedOf(person)) % 60);

/** Those who would react to something of a person, in the order in which they come by. */
export const audience = (person: string, what: string, share = 1) => {
  const { some, between } = random(seedOf(person + what));
  const count = Math.round((users.length * fame(person) * share * between(0.25, 1.6)) / 100);
  return some(
    users.filter((name) => name !== person),
    count,
  ).map(idOf);
};

/** Someone who wants to see nothing of two others, though they take part in the same challenges. */
export const blocking = (now: Date) =>
  ['andrei', 'bruna'].map((name) => ({ acctid: idOf('doyun'), targetid: idOf(name), date: daysFrom(now, -20) }));

/** Who is a fan of whom, and which agencies and performers keep an eye on each other. */
export const following = (now: Date) => {
  const dated = (acctid: number, targetid: number) => ({
    acctid,
    targetid,
    date: daysFrom(now, -random(acctid * 991 + targetid).between(0, 180)),
  });
  const names = Object.keys(performers) as PerformerKey[];
  const fans = names.flatMap((star) => audience(star, 'fans').map((acctid) => dated(acctid, idOf(star))));
  const scouts = (Object.keys(agencies) as (keyof typeof agencies)[]).flatMap((agency) => [
    ...random(seedOf(agency))
      .some(names, 6)
      .map((name) => dated(idOf(agency), idOf(name))),
    ...audience(agency, 'scraps', 0.4).map((acctid) => dated(acctid, idOf(agency))),
  ]);
  return [...fans, ...scouts];
};

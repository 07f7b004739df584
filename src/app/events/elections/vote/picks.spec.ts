import { candidatesOf } from './candidates';
import { Picks } from './picks';

const names = ['Ari', 'Bo', 'Cy', 'Di', 'Ed', 'Flo', 'Gus', 'Hal'];
const stars = candidatesOf({ candidate_list: names.map((name, k) => [k + 1, name, k ? name : '', `${k + 1}`, name === 'Hal' ? 0 : 1]) });

/** Taps on candidates by their names, one after another; answers what was said to the last tap, and the places. */
const tap = (joinnum: number, taps: string) => {
  const picks = new Picks(stars, joinnum);
  const said = taps.split(' ').map((name) => picks.pickCandidate(stars.find((star) => star.name === name)!));
  return [said.at(-1), picks.board().map((star) => star?.name ?? '-').join(' '), picks.pick_idx()];
};

it.each([
  [3, 'Ari Bo Cy', undefined, 'Ari Bo Cy - - - -', '1,2,3'],
  [3, 'Ari Bo Cy Di', 'election_pick_done', 'Ari Bo Cy - - - -', '1,2,3'],
  [3, 'Ari Bo Cy Bo Di', undefined, 'Ari - Cy Di - - -', '1,3,4'],
  [7, 'Ari Bo Cy Di Ed Flo Gus Ari Ari', undefined, 'Ari Bo Cy Di Ed Flo Gus', '1,2,3,4,5,6,7'],
  [3, 'Ari Hal', 'election_pick_fail', 'Ari - - - - - -', '1'],
  [0, 'Ari', 'election_pick_done', '- - - - - - -', ''],
  [8, 'Ari Bo Cy Di Ed Flo Gus Hal', 'election_pick_fail', 'Ari Bo Cy Di Ed Flo Gus', '1,2,3,4,5,6,7'],
])('puts a vote of %i together: %s', (joinnum, taps, said, places, vote) => {
  expect(tap(joinnum, taps)).toEqual([said, places, vote]);
});

it('shows a vote that counts by its places; one that was just put together stays as it stands', () => {
  const picks = new Picks(stars, 3);
  picks.show('7,99,2');
  expect(picks.board().map((star) => star?.name)).toEqual(['Gus', undefined, 'Bo', undefined, undefined, undefined, undefined]);
  picks.show('7,2');
  expect([picks.board()[2]?.name, picks.pick_txt_ko()]).toEqual(['Bo', 'Gus, Bo']);
});

it('finds the pictures of the event’s own artists by their numbers, and all others among the uploads', () => {
  const images = ['4', '26', '27', '0', 'aZ81kd1767225600000.jpg', ''];
  const shown = candidatesOf({ candidate_list: images.map((image, k) => [k, '', '', image, k ? 1 : 2]) });
  expect(shown.map(({ imagefm2 }) => imagefm2?.split('/').at(-1))).toEqual([
    'x26heesu.png', '27', '0', 'aZ81kd1767225600000.jpg', undefined, 'x4doyun.png',
  ]);
});

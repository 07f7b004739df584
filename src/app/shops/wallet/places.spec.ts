import { placed } from './places';

/** A ledger of letters, of which a page has three, and what has come on top of it before each next page. */
it.each([
  ['abcdef', [], 'abcdef'],
  ['aaaaab', [], 'aaaaab'],
  ['abccca', [], 'abccca'],
  ['abcdefg', ['x'], 'abcdefg'],
  ['aabbbbc', ['xx'], 'aabbbbc'],
  ['abcdefgh', ['x', 'y'], 'abcdefgh'],
  ['abcdefgh', ['xy', 'zw'], 'abcdefgh'],
  // More than a page of them: the one that the next page brings shows there.
  ['abcdefgh', ['wxyz'], 'abczdefgh'],
])('reads each entry of %s once, with %j on top meanwhile', async (ledger, news, read) => {
  const load = placed(async (offset) => [...ledger.slice(offset, offset + 3)].map((letter) => ({ letter })));
  const found = new Map<number, string>();
  for (let offset = 0; offset < ledger.length; offset += 3) {
    for (const { place, letter } of await load(offset)) found.set(place, letter);
    ledger = `${news.shift() ?? ''}${ledger}`;
  }
  expect([...found.values()].join('')).toBe(read);
});

it('looks only once for what has come', async () => {
  let ledger = [...'abcdefgh'];
  const load = vi.fn(async (offset: number) => ledger.slice(offset, offset + 3).map((letter) => ({ letter })));
  const read = placed(load);
  await read(0);
  ledger = ['x', ...ledger];
  // Each page begins with the last entry of the one before.
  for (const offset of [3, 5, 7]) await read(offset);
  expect(load.mock.calls.flat()).toEqual([0, 3, 0, 5, 7]);
});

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
])('reads each entry of %s once, with %j on top meanwhile', async (ledger, news, read) => {
  const load = placed(async (offset) => [...ledger.slice(offset, offset + 3)].map((letter) => ({ letter })));
  const found = new Map<number, string>();
  for (let offset = 0; offset < ledger.length; offset += 3) {
    for (const { place, letter } of await load(offset)) found.set(place, letter);
    ledger = `${news.shift() ?? ''}${ledger}`;
  }
  expect([...found.values()].join('')).toBe(read);
});

import { linked } from './linked-text';

it('makes links of the words that are web addresses, and of nothing else', () => {
  const words = linked('Rules:\nhttps://a.kr/x?q="1" and Www.b.kr/c, not mywww.d.kr <b>');
  expect(words.map(({ text }) => text).join('')).toBe('Rules:\nhttps://a.kr/x?q="1" and Www.b.kr/c, not mywww.d.kr ＜b＞');
  expect(words.flatMap(({ link }) => link ?? [])).toEqual(['https://a.kr/x?q=%221%22', 'http://www.b.kr/c,']);
  // Phone keyboards begin a text with a capital letter.
  expect(linked('Https://youtu.be/abc watch this')).toEqual([
    { text: 'Https://youtu.be/abc', link: 'https://youtu.be/abc' }, { text: ' watch this' },
  ]);
});

import { linked } from './linked-text';

it('makes links of the words that are web addresses, and of nothing else', () => {
  const words = linked('Rules:\nhttps://a.kr/x?q="1" and www.b.kr/c, not mywww.d.kr <b>');
  expect(words.map(({ text }) => text).join('')).toBe('Rules:\nhttps://a.kr/x?q="1" and www.b.kr/c, not mywww.d.kr ＜b＞');
  expect(words.flatMap(({ link }) => link ?? [])).toEqual(['https://a.kr/x?q=%221%22', 'http://www.b.kr/c,']);
});

import { linked } from './linked-text';

it.each<[text: string, ...links: string[]]>([
  ['Rules:\nhttps://a.kr/x?q="1"&p=2 and Www.b.kr/c, not mywww.d.kr', 'https://a.kr/x?q=%221%22&p=2', 'http://www.b.kr/c'],
  // Phone keyboards begin a text with a capital letter.
  ['Https://youtu.be/abc watch this', 'https://youtu.be/abc'],
  ['Have you seen https://a.kr/x?... It is "https://a.kr/y."', 'https://a.kr/x', 'https://a.kr/y'],
  ['(see https://a.kr/Moon_(film)), [https://b.kr]', 'https://a.kr/Moon_(film)', 'https://b.kr/'],
  ['링크:https://a.kr/abc에서 봐요, “https://b.kr/1”입니다…', 'https://a.kr/abc', 'https://b.kr/1'],
  ['https://a.kr/wiki/한국_영화를、https://b.jp/xを見て。', `https://a.kr/wiki/${encodeURI('한국_영화를')}`, 'https://b.jp/x'],
  ['https:// www. http://. mail@www.a.kr'],
])('finds the web addresses in "%s", and nothing else', (text, ...links) => {
  const words = linked(text);
  expect(words.map(({ text }) => text).join('')).toBe(text);
  expect(words.flatMap(({ link }) => link ?? [])).toEqual(links);
});

it('shows brackets wide, unless people say them', () => {
  const text = '<b> <https://a.kr>';
  expect([linked(text), linked(text, true)].map((words) => words.map(({ text }) => text).join(''))).toEqual(['＜b＞ ＜https://a.kr＞', text]);
});

import { expect, it } from 'vitest';
import { webPage } from './web-page';

it.each([
  ['https://a.example/b?c=d&e=f', 'https://a.example/b?c=d&e=f'],
  ['https://a.example/신인 발굴', 'https://a.example/%EC%8B%A0%EC%9D%B8%20%EB%B0%9C%EA%B5%B4'],
  ['https://a.example/two%20words', 'https://a.example/two%20words'],
  ['javascript:alert(1)', undefined],
  ['x', undefined],
])('a record names the web page %s', (address, page) => expect(webPage(address)).toBe(page));

import { httpLink } from './http-link';

it.each([
  ['no link: www.a.kr', 'no link: www.a.kr'],
  ['see http://a.kr now', "see \n    <a class='txt-blue' href='http://a.kr'>http://a.kr</a> now"],
  ['httpfoo', "\n    <a class='txt-blue' href='httpfoo'>httpfoo</a>"],
  ['one\ntwo  three', 'one \n two  three'],
  ['<b>"it\'s"</b> & more', '&lt;b&gt;&quot;it&#39;s&quot;&lt;/b&gt; &amp; more'],
  [
    "http://a.kr/'onclick='x()",
    "\n    <a class='txt-blue' href='http://a.kr/&#39;onclick=&#39;x()'>http://a.kr/&#39;onclick=&#39;x()</a>",
  ],
])('%j becomes markup', (text, markup) => expect(httpLink(text)).toBe(markup));

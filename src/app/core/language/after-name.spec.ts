import { AfterName } from './after-name';

it.each([
  ['Is trying a challenge.', 'ximena', 'is trying a challenge.'],
  ['está participando', 'ximena', 'está participando'],
  ['Pick 了你的參賽作品。', 'ximena', 'Pick 了你的參賽作品。'],
  ['Challenge Ranking Rewards', 'Eight Seconds', 'Challenge Ranking Rewards'],
  ['a reply from', '', 'A reply from'],
  ['님이 보낸 답장', '', '님이 보낸 답장'],
])('"%s" after "%s" reads "%s"', (text, name, line) => {
  expect(new AfterName().transform(text, name)).toBe(line);
});

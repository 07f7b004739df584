import type { Article } from '@app/core/article';
import { bodyOf, type Edition } from './body';

const korean: Edition = (ko) => ko;
const others: Edition = (ko, en) => en || ko;

/** The pieces in one word each. */
const shown = (article: Partial<Article>, edition = korean) =>
  bodyOf(article as Article, edition)
    .map((piece) => (piece.kind === 'page' ? (piece.picture ?? 'empty') : piece.kind === 'film' ? piece.address : `${piece.id}!`))
    .join(' ');

const [ko, en] = [['1', '2', '3'], ['one', 'two', 'three']];

it.each<[what: string, article: Partial<Article>, edition: Edition, body: string]>([
  ['films before the pages of their places', { imageX: ko, videoX: 'film', video_loc: 2, yt_url: 'a,b', yt_loc: '2,4' }, korean, '1 film a! 2 3 b!'],
  ['the last place behind all pages', { imageX: ko, yt_url: 'a', yt_loc: '6' }, korean, '1 2 3 a!'],
  ['five players at most, each with a place', { yt_url: 'a,b,c,,e,f', yt_loc: '1,7,,1,1,1' }, korean, 'a! e!'],
  ['five pages at most', { imageX: [...ko, '4', '5', '6'] }, korean, '1 2 3 4 5'],
  ['no film without a place', { videoX: 'film', video_loc: 0 }, korean, ''],
  ['the English edition for others', { imageX: ko, image_enX: en, videoX: 'film', video_enX: 'movie', video_loc: 1 }, others, 'movie one two three'],
  ['the Korean one where there is no other', { imageX: ko, videoX: 'film', video_loc: 3 }, others, '1 2 film 3'],
  ['nothing English for Koreans', { image_enX: en, video_enX: 'movie', video_loc: 1 }, korean, ''],
  ['the place of a page that the other edition has', { imageX: ['1'], image_enX: ['one', 'two'] }, korean, '1 empty'],
])('shows %s', (_, article, edition, body) => {
  expect(shown(article, edition)).toBe(body);
});

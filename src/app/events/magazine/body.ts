import type { Article } from '@app/core/article';

/** What an article is made of, from top to bottom. */
type Piece =
  | { kind: 'page'; key: string; picture?: string }
  | { kind: 'film'; key: string; address: string }
  /** A film of the video service. */
  | { kind: 'player'; key: string; id: string };

/** The Korean edition, or for other readers the English one, where there is one. */
export type Edition = <T>(korean: T, english: T) => T;

/** Films stand before the page with their number; 6 is behind the last page. */
const slots = [1, 2, 3, 4, 5, 6];
const mostPages = 5;
const mostPlayers = 5;

export const bodyOf = (article: Article, edition: Edition): Piece[] => {
  const { imageX, image_enX, videoX, video_enX, video_loc, yt_url, yt_loc } = article;
  const pages = edition(imageX, image_enX);
  // A page that only the other edition has keeps its place.
  const count = pages ? Math.min(mostPages, Math.max(imageX?.length ?? 0, image_enX?.length ?? 0)) : 0;
  const film = edition(videoX, video_enX);
  const places = (yt_loc || '').split(',');
  const players = (yt_url || '').split(',').slice(0, mostPlayers);
  return slots.flatMap((slot): Piece[] => [
    ...(film && Number(video_loc) === slot ? [{ kind: 'film', key: 'film', address: film } as const] : []),
    ...players.flatMap((id, k) => (id && places[k] === `${slot}` ? [{ kind: 'player', key: `player ${k}`, id } as const] : [])),
    ...(slot <= count ? [{ kind: 'page', key: `page ${slot}`, picture: pages?.[slot - 1] } as const] : []),
  ]);
};

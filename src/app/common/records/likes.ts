import { inBackground } from '@app/core/api/calls';
import type { Live } from '@app/core/live';

type Likeable = {
  like: number;
  likeflg: number;
  /** Likes on their way: until they are there, the back end doesn't know what the person sees. */
  liking?: number;
};

/**
 * Turns the heart over at once and tells the back end (1 like, 2 unlike) as soon as nothing else is on its way. A
 * failure turns it back, and is the caller's to hear of.
 */
export const toggleLike = async <T extends Likeable>(record: Live<T>, send: (type: 1 | 2) => Promise<unknown>) => {
  const likes = !record().likeflg;
  const turn = (likeflg: boolean, liking: 1 | -1) =>
    record.update((now) => ({
      ...now,
      likeflg: Number(likeflg),
      like: now.like + (likeflg ? 1 : -1),
      liking: (now.liking ?? 0) + liking,
    }));
  turn(likes, 1);
  try {
    await inBackground(() => send(likes ? 1 : 2));
    record.update((now) => ({ ...now, liking: (now.liking ?? 0) - 1 }));
  } catch (error) {
    turn(!likes, -1);
    throw error;
  }
};

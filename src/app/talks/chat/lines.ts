import type { Said } from '@app/core/talk/conversation';
import { photoMark } from '@app/core/talk/talk';

export type Line = {
  said: Said;
  isMine: boolean;
  /** The first of its day. */
  opensDay: boolean;
  /** The first of several that one person has written after each other: their face stands beside it. */
  isFirst: boolean;
  /** The last one of its minute: the time stands beside it. */
  isLast: boolean;
  /** Nothing follows yet. */
  isNewest: boolean;
};

const dayOf = ({ timestamp }: Said) => new Date(timestamp).toDateString();
const minuteOf = ({ timestamp }: Said) => Math.floor(timestamp / 60_000);

const hasSomething = ({ hide_opt, photo, msg }: Said) => hide_opt === 1 || !!photo || (!!msg && msg !== photoMark);

/** The messages of a talk, the oldest first, as they follow each other. Nobody knows what came before the first, unless all are there. */
export const linesOf = (messages: readonly Said[], isMine: (said: Said) => boolean, areAll: boolean): Line[] =>
  messages.filter(hasSomething).map((said, k, all) => {
    const [before, after] = [all[k - 1], all[k + 1]];
    const opensDay = before ? dayOf(before) !== dayOf(said) : areAll;
    return {
      said,
      isMine: isMine(said),
      opensDay,
      isFirst: opensDay || before?.acctid !== said.acctid,
      isLast: after?.acctid !== said.acctid || minuteOf(after) !== minuteOf(said),
      isNewest: !after,
    };
  });

/** The part before the first wide space of a text leads it. */
export const led = (text: string): { lead?: string; body: string } => {
  const [first, ...rest] = text.split('\u3000');
  return rest.length ? { lead: first, body: rest.join('\u3000') } : { body: text };
};

/** A talk between two people, as the document "chats/PAIR" holds it. */
export type Talk = {
  /** Account ids of those who take part now. */
  users?: number[];
  /** Their hosted ids. */
  uids?: string[];
  /** By account id. */
  nicknm_pair?: Record<string, string>;
  image_pair?: Record<string, string>;
  last_nicknm?: string;
  last_msg?: string;
  last_date?: number;
  push_block?: number[];
  leave_date?: Record<string, number>;
  /** When each of the two has said something last. */
  said_date?: Record<string, number>;
  /** Each person's read mark stands under their hosted id. */
  [uid: string]: unknown;
};

/** One of the two who talk, by account and by hosted id. */
export type Participant = { acctid: number; uid: string };

/** With whom I talk, also when they have left, as one of us has written it there. A talk that doesn't name me isn't mine. */
export const partnerIn = ({ nicknm_pair = {}, image_pair = {} }: Talk, me: number) => {
  const others = Object.keys(nicknm_pair).map(Number).filter((acctid) => acctid !== me);
  const acctid = me in nicknm_pair ? (others[0] ?? 0) : 0;
  return { acctid, nicknm: nicknm_pair[acctid] ?? '', image: image_pair[acctid] ?? '' };
};

/** A talk in the talk list. */
export type TalkRow = Talk & { id: string; flg: '0'; last_datefm: string; newmark?: 0 | 1 };

/** What a message with a photo says, and what the list of talks calls a last message that was hidden. Nobody can type them. */
export const [photoMark, hiddenMark] = ['(Photo)', '(DEL_MSG)'];

/** A message, as a document of the talk's "msgs" holds it. */
export type Message = {
  acctid: number;
  nicknm: string;
  msg: string;
  /** The writer's small avatar. */
  image: string;
  /** The address of a photo message's picture, else empty. */
  photo: string;
  /** The photo's size, so that its place is kept free until it comes. */
  width?: number;
  height?: number;
  timestamp: number;
  hide_opt?: number;
};

import { wait } from '@app/device/wait';
import { CallFailure, claim } from './calls';

/** The channel refuses a third command under way. */
const lanes = 2;

/**
 * For how many milliseconds each kind of command leaves the second lane free for what a person may do next. As long as it
 * does, it waits for the command under way. The most patient one also goes last: a deed leaves at a tap, `shown` is what the
 * page on screen lists, `hidden` what pages below it do, and nobody waits for a chore.
 */
const patience = { deed: 0, shown: 1000, hidden: 5000, chore: Infinity };
type Rank = keyof typeof patience;

/** How long a sign-out waits for what the person has done before it. */
const farewell = 1500;

type Turn = { rank: () => Rank; since: number; isReady: boolean; begin: () => void; drop: (reason: CallFailure) => void };

const waiting = new Set<Turn>();
let underWay = 0;
let soon: ReturnType<typeof setTimeout>;

const hasRoom = ({ rank, since, isReady }: Turn) => {
  const leavesLane = Date.now() - since < patience[rank()];
  return isReady && underWay < (leavesLane ? 1 : lanes);
};

/** Lets the next one begin, a moment later: a page's next command follows its last reply at once. */
const weigh = () => {
  clearTimeout(soon);
  soon = setTimeout(() => {
    const [next] = [...waiting].filter(hasRoom).sort((one, other) => patience[one.rank()] - patience[other.rank()]);
    if (!next) return;
    waiting.delete(next);
    next.begin();
    weigh();
  });
};

const turn = (rank: () => Rank, earlier?: Promise<unknown>) =>
  new Promise<void>((begin, drop) => {
    const next = { rank, since: Date.now(), isReady: !earlier, begin, drop };
    waiting.add(next);
    void earlier?.then(() => {
      next.isReady = true;
      weigh();
    });
    weigh();
    if (rank() !== 'chore') setTimeout(weigh, patience[rank()]);
  });

/** Counts a command while it waits for its reply. */
export const counted = async <T>(call: Promise<T>): Promise<T> => {
  underWay++;
  try {
    return await call;
  } finally {
    underWay--;
    weigh();
  }
};

/** Nothing when a command may leave at once, or else the moment when it may. */
export const room = (): Promise<void> | undefined => (underWay < lanes ? undefined : turn(() => 'deed'));

/** When the next thing that a person does may leave: an earlier one, which never fails, has to end before. */
export const after = (earlier: Promise<unknown>) => turn(() => 'deed', earlier);

/** Answers later whether the page of now is still the one on screen. */
export const onScreen = () => {
  const { pathname } = location;
  return () => location.pathname === pathname;
};

/**
 * When a page may load its next list: at once after the wait, with nothing between. The lists of all pages take turns,
 * and those on screen come first: `await listTurn(this.isShown)`, with `isShown = onScreen()` of the page.
 */
export const listTurn = (isShown: () => boolean = () => true) => turn(() => (isShown() ? 'shown' : 'hidden'));

/**
 * Asks for what only adds to a page, such as the marks of one's stars: in turn with the lists. Whatever is known stays when
 * nothing comes, and nobody hears of that.
 */
export const inPassing = async <T>(command: () => Promise<T>): Promise<T | undefined> => {
  await listTurn();
  return command().catch((failure) => claim(failure, 'nobody'));
};

/** The moment when no command is under way and none waits. */
export const quiet = () => turn(() => 'chore');

/**
 * Sends a command that nobody waits for, such as a view count, a read mark or a push token, when there is nothing else to do.
 * Nobody hears of its failure either.
 */
export const inBackground = <T>(command: () => Promise<T>): Promise<T> => {
  const call = quiet().then(command);
  call.catch((failure) => claim(failure, 'nobody'));
  return call;
};

/** Before a person leaves: what they have done goes out, or is dropped after a moment, and so is what nobody will see. */
export const lastCalls = async () => {
  const left = new CallFailure('left');
  const drop = (which: (turn: Turn) => boolean) => {
    for (const turn of [...waiting].filter(which)) {
      waiting.delete(turn);
      turn.drop(left);
    }
  };
  drop(({ rank }) => rank() !== 'deed');
  if (underWay) await Promise.race([quiet().catch(() => undefined), wait(farewell)]);
  drop(() => true);
};

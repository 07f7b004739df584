import type { Kind } from '@app/common/openers/things';
import type { TextKey } from '@app/core/language/text-key';

/** What notifications of some kinds show beside their text, and what they open. */
type Family = {
  kinds: readonly number[];
  /** Where their picture is: a face is round. Without one they come from the team. */
  folder?: 'profile_usr' | 'profile_biz' | 'post' | 'audition' | 'shop_main';
  /** `tagname`: who did it, before the text; what it is about, above it; or the team's own words, below it. */
  name?: 'who' | 'what' | 'words';
  opens?: Kind;
};

const families = [
  { kinds: [10, 11, 12], folder: 'profile_usr', name: 'who', opens: 'story' },
  { kinds: [13], folder: 'post', name: 'who', opens: 'story' },
  { kinds: [20, 21, 22, 23, 24, 25], folder: 'audition', name: 'what', opens: 'audition' },
  { kinds: [30, 45, 74, 102, 103] },
  { kinds: [40], folder: 'profile_biz', name: 'what', opens: 'agency' },
  { kinds: [50, 51, 52, 53], folder: 'profile_usr', name: 'who', opens: 'entry' },
  { kinds: [56, 57, 58, 59], opens: 'challenge' },
  { kinds: [60, 61, 62, 63, 64, 65], folder: 'shop_main', name: 'what', opens: 'shopItem' },
  { kinds: [80, 81, 82, 83, 84, 85, 86, 87, 88, 89], folder: 'shop_main', name: 'what', opens: 'storeItem' },
  { kinds: [100, 101, 104], name: 'words' },
  { kinds: [110], folder: 'profile_usr', name: 'who', opens: 'article' },
] as const satisfies Family[];

/** A question, and the answer to one. */
const asked: readonly number[] = [20, 21, 64, 65, 87, 88];

type KnownKind = (typeof families)[number]['kinds'][number];
const textOf = (kind: KnownKind): TextKey => (kind === 83 ? 'Noti_83A' : `Noti_${kind}`);

type NoticeKind = Omit<Family, 'kinds'> & { text: TextKey; part?: 'questions' };

const all = new Map<number, NoticeKind>(
  families.flatMap(({ kinds, ...family }) =>
    kinds.map((kind): [number, NoticeKind] => [kind, { ...family, text: textOf(kind), ...(asked.includes(kind) && { part: 'questions' }) }]),
  ),
);

/** How a notification reads and what it opens, by its `tagtype`. One that the app doesn't know yet shows its date alone. */
export const kindOf = (tagtype: number) => all.get(Number(tagtype));

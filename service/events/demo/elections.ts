import { artists } from '@app/core/static/artists';
import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { random, seedOf } from '../../demo/random';
import { idOf } from '../../people/demo/cast';
import { fans } from '../../people/demo/fans';

/** Korean, English and Japanese, in this order. */
type Said = [ko: string, en: string, jp: string];

type Poll = {
  title: Said;
  content: Said;
  joinnum: number;
  /** Days from now. */
  from: number;
  until: number;
  /** The numbers of the artists who didn't come into this round. */
  out?: number[];
};

/** One that is on, one to come, and one that is over. */
const polls: Poll[] = [
  {
    title: ['별이 가까운 밤\n일곱 명의 합동 무대', 'Seven stars,\none stage', '星が近い夜\n7人でつくる舞台'],
    content: [
      '가장 많은 표를 받은 일곱 명이 한 무대에 섭니다.\n보고 싶은 조합을 완성해 주세요.',
      'The seven artists with the most votes will share one stage.\nPut together the line-up you want to see.',
      '得票数の多い7人が、ひとつの舞台に立ちます。\n見たい組み合わせを完成させてください。',
    ],
    joinnum: 7, from: -9, until: 12, out: [6, 13, 17, 20],
  },
  {
    title: ['새 시즌을 여는\n세 명의 목소리', 'Three voices\nopen the season', '新シーズンを開く\n3人の声'],
    content: [
      '다음 시즌의 첫 곡을 함께 부를 세 명을 골라 주세요.',
      'Pick the three who will sing the first song of the new season together.',
      '新シーズンの1曲目を一緒に歌う3人を選んでください。',
    ],
    joinnum: 3, from: 16, until: 30,
  },
  {
    title: ['강변 버스킹\n다섯 명의 라인업', 'Five artists\nby the river', '川辺のバスキング\n5人のラインナップ'],
    content: [
      '노을이 질 때 강변에서 노래할 다섯 명을 골라 주세요.',
      'Pick the five who will play by the river when the sun goes down.',
      '夕暮れの川辺で演奏する5人を選んでください。',
    ],
    joinnum: 5, from: -48, until: -27,
  },
];

const rules: Said = [
  '계정, 휴대폰 번호, 기기마다 한 번씩 투표할 수 있어요.\n투표한 뒤에는 바꿀 수 없어요.\n휴대폰 번호는 중복 투표를 막는 데만 써요.',
  'Each account, phone number and device has one vote.\nA vote can’t be changed afterwards.\nYour number is only used to keep the vote fair.',
  'アカウント、電話番号、端末ごとに1回投票できます。\n投票後の変更はできません。\n電話番号は重複投票の防止にのみ使用します。',
];

const said = <K extends string>(name: K, [ko, en, jp]: Said) =>
  ({ [name]: ko, [`${name}_en`]: en, [`${name}_jp`]: jp }) as Record<K | `${K}_en` | `${K}_jp`, string>;

/** Each fan has their own taste, but some artists are on everybody's mind. */
const ballots = ({ joinnum, from, until, out = [] }: Poll, election: number, now: Date) =>
  Object.values(fans)
    .flatMap((names) => names.trim().split(/\s+/))
    .map((name) => {
      const { next, between } = random(seedOf(name) + election);
      const liking = artists.map(([, artist], k) => {
        const fame = 1 + (Math.abs(seedOf(artist)) % 7);
        return { idx: idxOf(election, k), liked: out.includes(k + 1) ? 0 : next() ** (1 / fame) };
      });
      const picks = liking.sort((one, other) => other.liked - one.liked).slice(0, joinnum);
      const vote_cast = picks.map(({ idx }) => idx).join(',');
      return { election, acctid: idOf(name), vote_cast, votedate: daysFrom(now, between(from, until)) };
    });

const idxOf = (election: number, k: number) => (election - 1) * artists.length + k + 1;

/** The elections, with the votes that fans cast while they run: those to come are counted when their time has come. */
export const callElections = (db: Db, now: Date) => {
  const noon = (days: number) => `${daysFrom(now, days).slice(0, 10)} 12:00:00`;
  polls.forEach((poll, k) => {
    const { title, content, joinnum, from, until, out = [] } = poll;
    const texts = { ...said('title', title), ...said('content', content), ...said('content2', rules) };
    const idx = db.insertAll('election', [{ ...texts, joinnum, startdate: noon(from), enddate: noon(until) }]);
    const candidates = artists.map(([name, name_en], k) => ({
      idx: idxOf(idx, k), election: idx, name, name_en, image: `${k + 1}`, aliveflg: out.includes(k + 1) ? 2 : 1,
    }));
    db.insertAll('candidate', candidates);
    if (k !== 1) db.insertAll('ballot', ballots(poll, idx, now));
  });
};

import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { random, seedOf } from '../../demo/random';
import { blocks } from '../../demo/written';
import { idOf } from '../../people/demo/cast';
import { fans } from '../../people/demo/fans';
import { itemId, offers } from './stock';

/*
 * What people say about items is written down like this:
 *
 *   @cat                                      the item
 *   * taeo 27 5 cat-taeo : A review.          who, how many days ago, how many stars (in the store only), pictures
 *   ? dambi_92 31 : A question.               with two question marks it is private
 *   ! The answer of the item's host.
 */
const line = /^(\*|\?\??|!) (?:(\S+) ([\d.]+)(?: (\d))?((?: [\w-]+)*) : )?(.+)$/;

/** What fans say who have little time, by their country. */
const shortly: Record<string, readonly string[]> = {
  KR: [
    '또 갈게요!', '친구한테 추천했어요', '설명 그대로예요. 좋습니다', '생각보다 훨씬 좋았어요', '친절하셔서 편했어요', '답장이 빨라서 좋았습니다',
    '별조각 모은 보람이 있네요', '조금 기다렸지만 괜찮았어요', '두 번째예요. 말 다 했죠', '엄마가 더 좋아하세요', '사진보다 실물이 나아요', '다음엔 더 오래 하고 싶어요',
    '위치 찾기가 살짝 어려웠어요', '완전 만족', '혼자 가도 어색하지 않았어요', '선물로 줬는데 반응 최고',
  ],
  US: ['Worth every star piece.', 'Exactly as described.', 'Went with a friend, came back with two.', 'Would do it again tomorrow.', 'A bit hard to find, easy to love.'],
  JP: ['また行きます。', '丁寧に対応してくれました。', '思っていたより良かったです。', '友だちにもすすめました。'],
  MX: ['Volvería mañana.', 'Muy amables, todo tal cual.', 'Lo recomiendo mucho.'],
  TW: ['會再來！', '跟說明一樣，很滿意。'],
};

type Review = { itemidx: number; acctid: number; comment: string; photo: string; rating: number; date: string };

/** Reviews of a few words, each by somebody else. */
const crowd = ({ key, days, crowd: count = 0, ...offer }: (typeof offers)[number], now: Date): Review[] => {
  const { some, pick, between } = random(seedOf(key));
  const said = Object.entries(shortly).flatMap(([country, lines]) => lines.map((comment) => ({ country, comment })));
  const free = Object.fromEntries(Object.keys(shortly).map((country) => [country, some(fans[country].trim().split(/\s+/), 16)]));
  return some(said, count).map(({ country, comment }) => ({
    itemidx: itemId(key), acctid: idOf(free[country].pop()!), comment, photo: '', rating: 'kind' in offer ? pick([5, 5, 5, 4, 4, 3]) : 0,
    date: daysFrom(now, -between(1, days)),
  }));
};

/** Lets the demo community review the items of both shops and ask about them. */
export const talkAboutItems = (db: Db, now: Date) => {
  const reviews = offers.flatMap((offer) => crowd(offer, now));
  for (const [head, ...lines] of blocks('shops/demo/talk.txt')) {
    const idx = itemId(head);
    const { host, ...offer } = offers[idx - 1];
    const asked = { place: 'kind' in offer ? 'cashshop' : 'shop', placeidx: idx };
    let question = { toidx: 0, toacctid: 0, age: 0 };
    for (const said of lines) {
      const [, mark, who = host, days, stars = 0, pictures = '', comment] = line.exec(said) ?? [];
      if (!comment) throw new Error(`not said about an item: ${said}`);
      const acctid = idOf(who);
      if (mark === '*') {
        const photo = pictures.trim().split(' ').filter(Boolean).map((name) => `${name}.jpg`).join(',');
        reviews.push({ itemidx: idx, acctid, comment, photo, rating: Number(stars), date: daysFrom(now, -days) });
      } else if (mark === '!') {
        const { age, ...to } = question;
        db.insert('comment', { ...asked, ...to, acctid, comment, ddate: daysFrom(now, -age + 0.2) });
      } else {
        const toidx = db.insert('comment', {
          ...asked, acctid, comment, hideflg: mark.length, toidx: 0, toacctid: idOf(host), ddate: daysFrom(now, -days),
        });
        question = { toidx, toacctid: acctid, age: Number(days) };
      }
    }
  }
  db.insertAll('itemreview', reviews.sort((one, other) => one.date.localeCompare(other.date)));
};

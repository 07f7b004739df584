import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { likes, numbering } from '../../stories/demo/tell';
import { blocks, commentRows, type Written } from '../../demo/written';

export type Article = {
  age: number;
  cover: string;
  title: string;
  title_en: string;
  pages: { ko: string[]; en: string[] };
  /** Its film, and the page before which it stands. */
  film?: string;
  place?: number;
};

/** The magazine: each page begins with a line of its own; the article at place k has the id k + 1. */
export const articles = (): Article[] =>
  blocks('content/demo/magazine.txt').map(([head, titles, ...lines]) => {
    const [age, cover, film, place] = head.split(' ');
    const [title, title_en] = titles.split(' | ');
    const pages: Article['pages'] = { ko: [], en: [] };
    let reading = pages.ko;
    for (const line of lines.filter(Boolean)) {
      const [, language, first] = /^(ko|en): (.*)$/.exec(line) ?? [];
      if (language) (reading = pages[language as 'ko']).push(first);
      else reading[reading.length - 1] += `\n${line}`;
    }
    return { age: Number(age), cover, title, title_en, pages, film, place: Number(place) || 0 };
  });

const article = ({ age, title, title_en, pages, film, place }: Article, idx: number, now: Date) => {
  const images = (language: 'ko' | 'en') =>
    [`opening-${idx}-${language}.jpg`, ...pages[language].map((_, k) => `page-${idx}-${k + 1}-${language}.jpg`)].join(',');
  return {
    idx,
    title,
    title_en,
    thumb: `article-${idx}.jpg`,
    image: images('ko'),
    image_en: images('en'),
    video: film ? `clip-${film}-${idx}.mp4` : '',
    video_loc: place,
    date: daysFrom(now, -age),
  };
};

/** Those with a mark at their end answer the one before. */
const thoughts: [article: number, who: string, text: string, answers?: true][] = [
  [1, 'jiho', '이 친구 이삿짐 진짜 잘 싸요'],
  [1, 'hyunjae', '그래서 네 줄이나 받았잖아요', true],
  [1, 'seoah', '저도 노트 샀어요. 첫 이유: 숨을 참는다'],
  [1, 'jordan', 'The door is low. I needed that today.'],
  [2, 'encore_please', '짝짝이 양말까지 완벽한 공연이었습니다'],
  [2, 'aoi', '8人の拍手、想像しただけで泣ける'],
  [3, 'jangma.season', '비 오는 날 같은 시각, 저도 우산 들고 갈게요'],
  [3, 'hotaru_22', '赤信号で待ってます'],
  [4, 'haneul', '계란 세 개였다니까요'],
  [4, 'bomi', '하나는 제가 먹었어요', true],
  [4, 'ayu', 'Saya juga mau dua telur'],
  [5, 'byeolbam', '이불 위에 두니까 진짜 달라요'],
  [6, 'taeo', '0.4초 저작권은 통신사에 있습니다'],
  [7, 'mrt_blueline', '不是我，但我也想認識他'],
  [8, 'yoga.mom42', '무릎에게 안부 전해주세요'],
  [9, 'concha_rosa', 'El perro merece portada'],
  [9, 'ximena', 'Ya se lo dije. Quiere ver el contrato.', true],
  [10, 'minseo', '"너 같다" 듣기까지 스물여섯 장 걸렸어요'],
];

/** Fills the magazine, with its readers' comments and likes. */
export const publishArticles = (db: Db, now: Date) => {
  const all = articles();
  const next = numbering(db);
  db.insertAll(
    'article',
    all.map((one, k) => article(one, k + 1, now)),
  );
  all.forEach(({ age }, k) => {
    const comments = thoughts.filter(([idx]) => idx === k + 1).map(([, by, text, answers = false]) => ({ by, text, answers }));
    const read: Written = { by: '', age, pictures: [], tags: [], marks: [], text: '', comments };
    db.insertAll('comment', commentRows('article', k + 1, read, now, next));
    db.insertAll('liked', likes('article', k + 1, 'magazine', age, 0.8, now));
  });
};

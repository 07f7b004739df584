import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { type Banner, banners } from './banners';
import { codes } from '../../people/demo/cast';
import { challengeId } from '../../challenges/demo/compete';
import { castings } from '../../auditions/demo/hire';
import { likes, numbering, pictureNames } from '../../stories/demo/tell';
import { blocks, commentRows, type Written } from '../../demo/written';

export type Article = {
  age: number;
  cover: string;
  title: string;
  title_en: string;
  pages: { ko: string[]; en: string[] };
};

/** The magazine: each page begins with a line of its own; the article at place k has the id k + 1. */
export const articles = (): Article[] =>
  blocks('content/demo/magazine.txt').map(([head, titles, ...lines]) => {
    const [age, cover] = head.split(' ');
    const [title, title_en] = titles.split(' | ');
    const pages: Article['pages'] = { ko: [], en: [] };
    let reading = pages.ko;
    for (const line of lines.filter(Boolean)) {
      const [, language, first] = /^(ko|en): (.*)$/.exec(line) ?? [];
      if (language) (reading = pages[language as 'ko']).push(first);
      else reading[reading.length - 1] += `\n${line}`;
    }
    return { age: Number(age), cover, title, title_en, pages };
  });

const article = ({ age, title, title_en, pages }: Article, idx: number, now: Date) => {
  const images = (language: 'ko' | 'en') =>
    [`opening-${idx}.jpg`, ...pages[language].map((_, k) => `page-${idx}-${k + 1}-${language}.jpg`)].join(',');
  return {
    idx,
    title,
    title_en,
    thumb: `article-${idx}.jpg`,
    image: images('ko'),
    image_en: images('en'),
    date: daysFrom(now, -age),
  };
};

const thoughts: [article: number, who: string, text: string][] = [
  [1, 'jiho', '이 친구 이삿짐 진짜 잘 싸요'],
  [1, 'seoah', '저도 노트 샀어요. 첫 이유: 숨을 참는다'],
  [1, 'jordan', 'The door is low. I needed that today.'],
  [2, 'encore_please', '짝짝이 양말까지 완벽한 공연이었습니다'],
  [2, 'aoi', '8人の拍手、想像しただけで泣ける'],
  [3, 'jangma.season', '비 오는 날 같은 시각, 저도 우산 들고 갈게요'],
  [3, 'hotaru_22', '赤信号で待ってます'],
  [4, 'haneul', '계란 세 개였다니까요'],
  [4, 'ayu', 'Saya juga mau dua telur'],
  [5, 'byeolbam', '이불 위에 두니까 진짜 달라요'],
  [6, 'taeo', '0.4초 저작권은 통신사에 있습니다'],
  [7, 'mrt_blueline', '不是我，但我也想認識他'],
  [8, 'yoga.mom42', '무릎에게 안부 전해주세요'],
  [9, 'concha_rosa', 'El perro merece portada'],
];

/** What a banner's type and address are for what it opens. */
const target = ({ opens, place }: Banner) => {
  if ('challenge' in opens) return { type: place === 'home' ? 16 : 12, url: `${challengeId(opens.challenge)}` };
  if ('article' in opens) return { type: 27, url: `${opens.article}` };
  if ('audition' in opens)
    return { type: 17, url: `${castings().findIndex(({ title }) => title === opens.audition) + 1}` };
  return { url: '', ...opens };
};

const banner = (one: Banner) => {
  const { key, place, words } = one;
  const name = (language: string) => `banner-${key}-${language}.jpg`;
  const [first, second = first] = Object.keys(words);
  const more = (language: string) => (target(one).type === 1 ? `,guide-${key}-${language}.jpg` : '');
  const [title, line] = Object.values(words)[0];
  const row = {
    place,
    image: name(first) + more(first),
    image_en: name(second) + more(second),
    title: title.replace('\n', ' '),
    content: line,
    ...target(one),
  };
  return (one.countries ?? ['GLOBAL']).map((country) => ({ ...row, country }));
};

/** Everything that the team publishes. */
export const publish = (db: Db, now: Date) => {
  db.insertAll('banner', banners.flatMap(banner));
  const curations = blocks('content/demo/curations.txt').map(([head, name, ...content], k) => {
    const [marks, title] = head.split(' | ');
    const [genre, left, picture] = marks.split(' ');
    return {
      image: pictureNames([picture], k + 1),
      title,
      content: content.join('\n'),
      name,
      genre: Number(codes(genre)),
      enddate: daysFrom(now, Number(left)).slice(0, 10),
    };
  });
  db.insertAll('curation', curations);
  const notices = blocks('content/demo/notices.txt').map(([head, title, ...comment], k) => {
    const [age, picture] = head.split(' ');
    return {
      title,
      comment: comment.join('\n'),
      image: picture ? pictureNames([picture], k + 1) : '',
      date: daysFrom(now, -Number(age)),
    };
  });
  db.insertAll('notice', notices);

  const all = articles();
  const next = numbering(db);
  db.insertAll(
    'article',
    all.map((one, k) => article(one, k + 1, now)),
  );
  all.forEach(({ age }, k) => {
    const comments = thoughts.filter(([idx]) => idx === k + 1).map(([, by, text]) => ({ by, text, answers: false }));
    const read: Written = { by: '', age, pictures: [], tags: [], marks: [], text: '', comments };
    db.insertAll('comment', commentRows('article', k + 1, read, now, next));
    db.insertAll('liked', likes('article', k + 1, 'magazine', age, 0.8, now));
  });
};

import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { type Banner, banners } from './banners';
import { codes } from '../../people/demo/cast';
import { challengeId } from '../../challenges/demo/compete';
import { castings } from '../../auditions/demo/hire';
import { pictureNames } from '../../stories/demo/tell';
import { itemId } from '../../shops/demo/stock';
import { blocks } from '../../demo/written';

/** What a banner's type and address are for what it opens. */
const target = ({ opens, place }: Banner) => {
  if ('challenge' in opens) return { type: place === 'home' ? 16 : 12, url: `${challengeId(opens.challenge)}` };
  if ('item' in opens) return { type: 28, url: `${itemId(opens.item)}` };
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

/** The banners, curations and notices of the team. */
export const publish = (db: Db, now: Date) => {
  db.insertAll('banner', banners.flatMap(banner));
  const curations = blocks('content/demo/curations.txt').map(([head, organizer, ...content], k) => {
    const [marks, title] = head.split(' | ');
    const [name, url = ''] = organizer.split(' | ');
    const [genre, left, picture] = marks.split(' ');
    return {
      image: pictureNames([picture], k + 1),
      title,
      content: content.join('\n'),
      name,
      url,
      genre: Number(codes(genre)),
      enddate: daysFrom(now, Number(left)).slice(0, 10),
    };
  });
  db.insertAll('curation', curations);
  const notices = blocks('content/demo/notices.txt').flatMap(([head, ...lines], k) => {
    const [age, picture] = head.split(' ');
    const image = picture ? pictureNames([picture], k + 1) : '';
    // Each language begins with its name: "en: Welcome".
    const texts = lines.join('\n').split(/^(?=\w\w: )/m);
    return texts.map((text) => {
      const [title, ...comment] = text.slice(4).trim().split('\n');
      return { lang: text.slice(0, 2), title, comment: comment.join('\n'), image, date: daysFrom(now, -Number(age)) };
    });
  });
  db.insertAll('notice', notices);
};

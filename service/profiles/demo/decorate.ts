import fs from 'node:fs';
import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { blocks, dataFile } from '../../demo/written';
import { idOf } from '../../people/demo/cast';
import { pictureNames } from '../../stories/demo/tell';

/** Highlights and news that people and companies put on their own profile. */
export const decorate = (db: Db, now: Date) => {
  const highlights = fs
    .readFileSync(dataFile('profiles/demo/highlights.txt'), 'utf8')
    .trim()
    .split('\n')
    .map((line, k, all) => {
      const [, who, pictures, text] = /^(\w+) (\S+): (.*)$/.exec(line)!;
      const imgdata = pictureNames(pictures.split(','), k + 1);
      return {
        acctid: idOf(who),
        imgtype: imgdata.endsWith('.mp4') ? 2 : 1,
        imgdata,
        imgtxt: text,
        date: daysFrom(now, -(all.length - k) * 1.3),
      };
    });
  db.insertAll('highlight', highlights);
  const news = blocks('profiles/demo/company-news.txt').map(([head, ...content], k) => {
    const [marks, title] = head.split(' | ');
    const [who, age, picture] = marks.split(' ');
    return {
      acctid: idOf(who),
      title,
      photo: picture ? pictureNames([picture], k + 1) : '',
      content: content.join('\n'),
      createddate: daysFrom(now, -Number(age)),
    };
  });
  db.insertAll(
    'biznotice',
    news.sort((a, b) => (a.createddate < b.createddate ? -1 : 1)),
  );
};

import { client } from '../../client';
import { painter } from './painter';

it('can draw every picture that it names', async () => {
  const {
    service: { db },
  } = client();
  const used = db.all<{ folder: string; names: string }>`
    select 'profile-usr' as folder, avatar as names from account union select 'profile-usrx', photo from account
    union select 'post', photo from story union select 'clgpost', photo from entry union select 'clgpost', thumb from entry
    union select 'challenge', photo || ',' || photo_en from challenge union select 'audition', photo from audition
    union select 'banner', image || ',' || image_en from banner union select 'curation', image from curation
    union select 'magazine', thumb || ',' || image || ',' || image_en || ',' || video from article union select 'allnotice', image from notice
    union select 'shop-main', mainimg from shopitem union select 'post', photo from itemreview
    union select 'shop-sub', subimg || ',' || subimg_en || ',' || video from shopitem
    union select 'highlight', imgdata from highlight union select 'notice', photo from biznotice
    union select 'magazine', image from ad`;
  const names = used.flatMap(({ folder, names }) =>
    names
      .split(',')
      .filter(Boolean)
      .map((name) => [folder, name] as const),
  );
  const missing = [];
  for (const [folder, name] of names) if (!(await painter(folder, name))) missing.push(`${folder}/${name}`);
  expect(missing).toEqual([]);
  expect(await painter('post', 'aZ81kd1767225600000.jpg')).toBeUndefined();
});

import { readers, storyKinds } from '@app/core/story';
import type { Db } from '../../base/database';
import { daysFrom } from '../../base/seoul';
import { audience } from '../../people/demo/crowd';
import { codes, idOf } from '../../people/demo/cast';
import { performers } from '../../people/demo/performers';
import { random, seedOf } from '../../demo/random';
import { commentRows, type Written, written } from '../../demo/written';

const languages = ['ko', 'en', 'ja', 'es', 'zh', 'others'];

/** File names for what a text shows: drawn when they are first asked for, each time a little differently. */
export const pictureNames = (pictures: string[], idx: number) =>
  pictures.map((picture) => `${picture}-${idx}.${picture.startsWith('clip-') ? 'mp4' : 'jpg'}`).join(',');

/** People who like something, in rows. */
export const likes = (place: string, placeidx: number, by: string, age: number, share: number, now: Date) =>
  audience(by, `${place}${placeidx}`, share).map((acctid, k, all) => ({
    place,
    placeidx,
    acctid,
    date: daysFrom(now, -age * (1 - (k + 1) / (all.length + 1)) ** 2),
  }));

const genreOf = (name: string) =>
  codes((name in performers ? performers[name as keyof typeof performers].does : 'creator').split(',')[0]);

const story = (one: Written, idx: number, now: Date) => ({
  idx,
  acctid: idOf(one.by),
  photo: pictureNames(one.pictures, idx),
  hashtag: one.tags.join(','),
  content: one.text,
  createddate: daysFrom(now, -one.age),
  genre: genreOf(one.by),
  hidden: one.marks.includes('fans') ? readers.fans : readers.all,
  posttype: one.poll ? storyKinds.poll : storyKinds.words,
  votestr: one.poll?.options.join(',') ?? '',
  enddate: one.poll ? daysFrom(now, one.poll.days - one.age).slice(0, 10) : '',
  pinned: one.marks.includes('pinned'),
  fixed: one.marks.includes('fixed'),
});

const votes = ({ by, poll }: Written, idx: number) => {
  if (!poll) return [];
  const { next } = random(idx);
  return audience(by, `vote${idx}`, 0.6).map((acctid) => ({
    idx,
    acctid,
    vote: 1 + Math.floor(next() ** 1.6 * poll.options.length),
  }));
};

/** Numbers comments on from those that are there. */
export const numbering = (db: Db) => {
  let last = db.get<{ idx: number }>`select max(idx) as idx from comment`?.idx ?? 0;
  return () => ++last;
};

/** Fills the community with stories and what people say to them, the oldest first. */
export const tellStories = (db: Db, now: Date) => {
  const next = numbering(db);
  const all = languages.flatMap((language) => written(`stories/demo/${language}.txt`)).sort((a, b) => b.age - a.age);
  db.insertAll(
    'story',
    all.map((one, k) => story(one, k + 1, now)),
  );
  db.insertAll(
    'vote',
    all.flatMap((one, k) => votes(one, k + 1)),
  );
  db.insertAll(
    'comment',
    all.flatMap((one, k) => commentRows('story', k + 1, one, now, next)),
  );
  db.insertAll(
    'liked',
    all.flatMap((one, k) => likes('story', k + 1, one.by, one.age, one.marks.includes('fixed') ? 1.6 : 0.7, now)),
  );
};

/** Adds light stories until there are as many as wanted. */
export const tellMore = (db: Db, now: Date, wanted: number) => {
  const { count, last } = db.get<{ count: number; last: number }>`select count(*) as count, max(idx) as last from story`!;
  const all = languages.flatMap((language) => written(`stories/demo/${language}.txt`));
  const { between, pick } = random(seedOf('more'));
  const more = Array.from({ length: Math.max(0, wanted - count) }, (_, k) => {
    const [one, age] = [pick(all), between(0, 300)];
    return story({ ...one, by: pick(Object.keys(performers)), age, marks: [], poll: undefined }, last + 1 + k, now);
  });
  db.transaction(() => db.insertAll('story', more));
};

import { daysFrom } from '../../base/seoul';
import { agencies, type Company, hosts } from './companies';
import { fans } from './fans';
import { type Performer, performers } from './performers';
import { random } from '../../demo/random';
import { masterid } from './sign-ins';

/** The talent categories and the kinds of service of hosts, in the order of their codes. */
const talents = ['singer', 'actor', 'model', 'creator', 'dancer', 'theater', 'musical', 'voiceactor'];
const services = ['training', 'filming', 'beauty', 'soundproduction', 'promotion', 'show', 'products', 'etc'];

/** The codes of categories given by name, as the back end joins them. */
export const codes = (names: string, of = talents) =>
  names
    .split(',')
    .map((name) => of.indexOf(name))
    .join(',');

const cast = { ...performers, ...agencies, ...hosts };

/** Whoever does something in the demo community, by a short name. */
export type Person = keyof typeof cast;

const names = Object.values(fans).join(' ').trim().split(/\s+/);
const ids = new Map([...Object.keys(cast), ...names].map((name, k) => [name, k + 1]));

/** The account id of someone with a part, or of a fan by nickname. */
export const idOf = (name: string) => {
  const id = ids.get(name);
  if (!id) throw new Error(`nobody here is called ${name}`);
  return id;
};

/** The short name behind an account id of the demo community. */
export const nameOf = (acctid: number) => [...ids.keys()][acctid - 1];

const common = (key: string, { nicknm, country, comment, joined }: Performer | Company, now: Date) => ({
  acctid: ids.get(key)!,
  masterid: masterid(key, ids.get(key)),
  email: `${key}@example.com`,
  nicknm,
  country,
  comment,
  createddate: daysFrom(now, -joined),
  update: daysFrom(now, -joined),
});

/** The three pictures of an audition profile: face, side and full height. */
export const portraits = (key: string) =>
  ['near', 'near-turned', 'all'].map((view) => `filmset-${key}-stands-${view}.jpg`);
/** The video that shows what someone can do. */
export const talentClip = (key: string) => `clip-${key}-0.mp4`;

const performer = (key: string, one: Performer, now: Date) => {
  const [realnm, job, height, weight, location, special, career, lang] = one.talent ?? ['', '', 0, 0, '', '', '', ''];
  return {
    ...common(key, one, now),
    accttype: 'usr',
    avatar: `face-${key}.jpg`,
    genre: codes(one.does),
    authflg: one.talent ? (one.review ?? 3) : 1,
    phoneflg: 3,
    emailflg: 2,
    nicknm2: one.nicknm2,
    birth: one.birth,
    sex: one.sex === 'male' ? '1' : '2',
    look: one.look,
    hashtag: one.hashtag,
    military: one.country === 'KR' && one.sex === 'male' ? (one.birth < 2002 ? '3' : '2') : '1',
    ...{ realnm, job, height, weight, location, special, career, lang },
    photo: one.talent ? portraits(key).join(',') : '',
    photo2: one.talent ? talentClip(key) : '',
    phone: one.talent ? '821000000000' : '',
  };
};

const company = (key: string, one: Company, now: Date) => ({
  ...common(key, one, now),
  accttype: one.accttype,
  avatar: `emblem-${key}.jpg`,
  genre: codes(one.does, one.accttype === 'host' ? services : talents),
  authflg: one.authflg ?? 3,
  emailflg: 2,
  homepage: one.homepage,
  address: one.address,
  year: one.year,
  ceo: one.ceo,
  regnum: one.regnum,
  phone: one.phone,
});

const fan = (nicknm: string, country: string, now: Date) => {
  const acctid = idOf(nicknm);
  const { whole, between, pick } = random(nicknm.length * 97 + nicknm.charCodeAt(0) * 7 + nicknm.charCodeAt(2));
  const joined = daysFrom(now, -between(3, 700));
  return {
    acctid,
    masterid: masterid(nicknm),
    email: '',
    nicknm,
    country,
    accttype: 'usr',
    avatar: `face-${nicknm.replaceAll('.', '-')}.jpg`,
    sex: pick(['0', '1', '2']),
    birth: whole(1985, 2010),
    createddate: joined,
    update: joined,
  };
};

/** Everybody of the demo community, as rows of the account table: those with a part first. */
export const accounts = (now: Date) => ({
  performers: Object.entries<Performer>(performers).map(([key, one]) => performer(key, one, now)),
  companies: Object.entries<Company>({ ...agencies, ...hosts }).map(([key, one]) => company(key, one, now)),
  fans: Object.entries(fans).flatMap(([country, names]) =>
    names
      .trim()
      .split(/\s+/)
      .map((nicknm) => fan(nicknm, country, now)),
  ),
});

/** Every user account by name: those who like, pick and follow. */
export const users = [...Object.keys(performers), ...names];

import { idOf, type Person } from '../../people/demo/cast';
import { hosts } from '../../people/demo/companies';
import { performers } from '../../people/demo/performers';
import { inTheirLanguage, messages } from './team';

const welcome = (people: Record<string, { joined: number }>, amount: number) =>
  Object.entries(people).map(([name, { joined }]) => ({ acctid: idOf(name), amount, days: joined, msg: '' }));

const adjusted = messages.find(({ kind }) => kind === 74)!;
const adjustment = 10;

/** The star pieces with which performers and hosts began, and what the team has added since then. */
export const welcomes = [
  ...welcome(performers, 1200 - adjustment),
  ...welcome(hosts, 3400),
  ...Object.entries(performers).map(([name, { country }]) => ({
    acctid: idOf(name), amount: adjustment, days: adjusted.days, msg: inTheirLanguage(country, adjusted.words),
  })),
];

type Answer = { days: number; msg: string; photo?: string };

const gift = (from: Person, to: Person, amount: number, days: number, msg: string, answer?: Answer) => ({
  from: idOf(from), to: idOf(to), amount, days, msg, answer,
});

/** Star pieces that people have sent each other, and what they have answered. The newest are still to be collected. */
export const gifts = [
  gift('yuki', 'haneul', 200, 21, '배틀 영상 보고 연습 시작했어요! 고마워요 🙏', { days: 20.5, msg: '다음 배틀은 같이 나가요 🔥' }),
  gift('haneul', 'yuki', 150, 19, '서울 오면 같이 춰요'),
  gift('camille', 'jiho', 300, 14, 'Your monologue made my whole class go quiet.', { days: 13, msg: 'Detective No. 2 says merci.' }),
  gift('jordan', 'maya', 100, 12, 'Coffee before the open mic, on me.', { days: 11.4, msg: 'Two sugars. See you at eight.' }),
  gift('seoah', 'doyun', 50, 9, '금요일 버스킹 맨 앞줄이 저였어요'),
  gift('haneul', 'bomi', 60, 6, '브이로그에 나온 떡볶이집 어디예요?', {
    days: 2.6, msg: '신촌 2번 출구요! 별조각으로 하나 더 먹었어요 😋', photo: 'street-bomi-arms.jpg',
  }),
  gift('sora', 'aoi', 50, 5, '本番、最前列で見るね', { days: 1.3, msg: '転んだらごめん！' }),
  gift('maya', 'andrei', 80, 5, 'That high note at 0:42. How?', { days: 2.1, msg: 'Panic, mostly. Here is the room where it happened.', photo: 'booth-andrei-sings.jpg' }),
  gift('doyun', 'taeo', 70, 4, '비트 하나만 더 보내줘라', { days: 0.9, msg: '보냈다. 새벽 네 시에 들어봐.', photo: 'clip-taeo.mp4' }),
  gift('jiho', 'yerin', 100, 4, '대본 출력비', { days: 1.5, msg: '양면으로 뽑았어요. 나무가 고맙대요.' }),
  gift('andrei', 'bruna', 100, 3, 'Teach me that turn!'),
  gift('aoi', 'ren', 120, 3, '手紙、もう一通ふやしてください'),
  gift('doyun', 'haneul', 300, 2, '무대 뒤에서 다 봤다. 최고였어.'),
  gift('minseo', 'seoah', 100, 2, '수능 끝나면 촬영하러 와!'),
  gift('ximena', 'yuki', 80, 2, '¡Qué energía! Saludos desde México'),
  gift('jiho', 'camille', 200, 1, 'À bientôt à Séoul!'),
  gift('bomi', 'doyun', 70, 1, ''),
  gift('maya', 'jordan', 100, 1, 'Callback day! Break a leg.'),
  gift('yerin', 'jiho', 150, 1, '화요일 희곡 모임 간식비 보태요'),
];

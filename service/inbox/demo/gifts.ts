import { idOf, type Person } from '../../people/demo/cast';
import { hosts } from '../../people/demo/companies';
import { performers } from '../../people/demo/performers';

const welcome = (people: Record<string, { joined: number }>, amount: number) =>
  Object.entries(people).map(([name, { joined }]) => ({ acctid: idOf(name), amount, daysAgo: joined }));

/** The star pieces with which performers and hosts began. */
export const welcomes = [...welcome(performers, 1200), ...welcome(hosts, 3400)];

const gift = (from: Person, to: Person, amount: number, daysAgo: number, msg: string) => ({
  from: idOf(from), to: idOf(to), amount, daysAgo, msg,
});

/** Star pieces that people have sent each other; the newest are still to be collected. */
export const gifts = [
  gift('yuki', 'haneul', 200, 21, '배틀 영상 보고 연습 시작했어요! 고마워요 🙏'),
  gift('haneul', 'yuki', 150, 19, '서울 오면 같이 춰요'),
  gift('camille', 'jiho', 300, 14, 'Your monologue made my whole class go quiet.'),
  gift('jordan', 'maya', 100, 12, 'Coffee before the open mic, on me.'),
  gift('seoah', 'doyun', 50, 9, '금요일 버스킹 맨 앞줄이 저였어요'),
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

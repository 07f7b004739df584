import type { Ware } from './stock';

/** What the store has. */
export const store: Ware[] = [
  {
    host: 'voicelab', days: 95, title: ['오디션 곡 1:1 보컬 레슨 (온라인, 50분)', 'One-to-one lesson for your audition song (online, 50 minutes)'],
    pictures: 'headphones-voicelab', content: '오디션에서 부를 한 곡만 50분 동안 팝니다.', views: 1204,
    options: [['1회', 45000, 60000], ['4회', 168000, 240000]], kind: 'online', category: 'lesson', hours: '10-21 10-21 10-21 10-21 10-21 x x',
  },
  {
    host: 'ohhu', days: 80, title: ['오디션 프로필 3컷 패키지', 'Three pictures for your audition profile'], pictures: 'window-ohhu',
    content: '정면, 측면, 전신. 오후 두 시부터 네 시 사이에만 찍습니다.', views: 1530, options: [['3컷', 99000, 120000], ['3컷 + 보정 2컷', 129000]],
    at: ['서울 중구 을지로 14길 22/3층', 37.5659, 126.9912], kind: 'reserved', category: 'beauty', hours: '14-16 14-16 14-16 14-16 14-16 13-17 x',
  },
  {
    host: 'backstage', days: 60, title: ['무대 뒤 연습화', 'The rehearsal shoe from behind the stage'], pictures: 'shoes-backstage',
    content: '밑창이 미끄러지지도, 붙지도 않습니다.', views: 873, options: [['230-245', 52000], ['250-265', 52000], ['270-285', 55000]],
    at: ['부산 수영구 수영로 510번길 12', 35.1631, 129.1132], kind: 'delivered', category: 'other', fee: 3000,
  },
];

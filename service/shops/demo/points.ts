import type { Offer } from './stock';

/** What the points shop has. */
export const points: Offer[] = [
  {
    host: 'voicelab', days: 120, title: ['20분 음역대 진단', 'A 20-minute check of your range'], pictures: 'microphone-voicelab', views: 812,
    content: '가장 낮은 음부터 가장 높은 음까지, 20분이면 충분합니다.',
    options: [['20분 진단', 300], ['진단 + 추천곡 3곡', 450]], at: ['서울 서초구 방배로 19길 8', 37.4836, 126.9966],
  },
  {
    host: 'ohhu', days: 110, title: ['오후 두 시 테스트 촬영 1컷', 'One test picture at two in the afternoon'], pictures: 'camera-ohhu', views: 640,
    content: '창으로 드는 빛으로만 찍습니다.', options: [['1컷', 500]], at: ['서울 중구 을지로 14길 22/3층', 37.5659, 126.9912],
  },
  {
    host: 'minatohall', days: 50, title: ['80席ホールの見学と音出し15分', 'A look at our 80-seat hall, with 15 minutes of sound'],
    pictures: 'ticket-minatohall', views: 231, content: 'ステージに立って、15分だけ音を出せます。', options: [['15分', 800]], at: ['横浜市中区海岸通3-9', 35.4503, 139.6438],
  },
  {
    host: 'sorimaru', days: 33, title: ['부스 고양이와 10분 데모 녹음', 'A ten-minute demo with the booth’s cat'], pictures: 'cat-sorimaru', views: 977,
    content: '고양이가 부스에 있을 때만 녹음합니다.', options: [['10분 녹음', 200, 300]], at: ['서울 마포구 성미산로 153', 37.5638, 126.9193],
  },
];

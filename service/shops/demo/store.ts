import { hall, lab, loft, shopfront, studio, type Ware } from './offer';

/** What the store has, the oldest first. */
export const store: Ware[] = [
  {
    key: 'shoe', host: 'backstage', days: 300, views: 3210, crowd: 15, kind: 'delivered', category: 'other', fee: 3000,
    title: ['무대 뒤 연습화', 'The rehearsal shoe from behind the stage'], pictures: 'shoes-backstage studio-haneul-drops-all studio-gunwoo-kicks-all',
    options: [['230-245mm', 52_000, 65_000], ['250-265mm', 52_000, 65_000], ['270-285mm', 55_000]], at: shopfront, video: 'haneul',
    content:
      '<p>미끄러지지도, 달라붙지도 않는 밑창을 찾느라 2년 걸렸습니다. 발볼이 넓은 분은 한 치수 크게 고르세요.</p>' +
      '<p>It took us two years to find a sole that neither slips nor sticks. With broad feet, take one size more.</p>',
    leaflet: {
      thing: 'shoes',
      ko: ['밑창에 2년', '젖은 바닥에서도 멈춥니다', '무게는 사과 한 개', '끈은 평생 바꿔 드려요'],
      en: ['Two years for a sole', 'Stops on a wet floor too', 'As heavy as an apple', 'New laces, for life'],
    },
  },
  {
    key: 'lesson', host: 'voicelab', days: 270, views: 2804, crowd: 13, kind: 'online', category: 'lesson', hours: '10-21 10-21 10-21 10-21 10-21 x x',
    title: ['오디션 곡 1:1 보컬 레슨 (온라인, 50분)', 'One-to-one lesson for your audition song (online, 50 minutes)'],
    pictures: 'headphones-voicelab booth-doyun-sings-half', options: [['1회 · once', 45_000, 60_000], ['4회 · four times', 168_000, 240_000]], video: 'doyun',
    content:
      '<p>오디션에서 부를 <b>한 곡만</b> 50분 동안 팝니다. 노래 링크와 가사를 먼저 보내 주세요.</p>' +
      '<p>Fifty minutes for one song: the one that you will sing. Send us a link and the words beforehand.</p>',
  },
  {
    key: 'profile', host: 'ohhu', days: 250, views: 4120, crowd: 12, kind: 'reserved', category: 'beauty', hours: '14-16 14-16 14-16 14-16 14-16 13-17 x',
    title: ['오디션 프로필 3컷 패키지', 'Three pictures for your audition profile'], pictures: 'window-ohhu filmset-minseo-stands-near filmset-junseo-stands-half',
    options: [['3컷 · three pictures', 99_000, 120_000], ['3컷 + 보정 2컷 · two retouched', 129_000], ['3컷 + 메이크업 · with make-up', 169_000]], at: loft,
    content:
      '<p>정면, 측면, 전신. 젤보리아 오디션 프로필에 그대로 올릴 수 있는 크기로 드려요.</p>' +
      '<ul><li>촬영 40분</li><li>원본은 당일, 보정본은 사흘 뒤</li></ul>' +
      '<p>Front, side and full height, in the sizes that your audition profile asks for.</p>',
    leaflet: {
      thing: 'camera',
      ko: ['세 컷이면 됩니다', '정면: 웃지 않아도 돼요', '측면: 머리는 귀 뒤로', '전신: 신발까지 나와요'],
      en: ['Three pictures will do', 'Front: no need to smile', 'Side: hair behind your ear', 'Full height: shoes included'],
    },
  },
  {
    key: 'dawn', host: 'sorimaru', days: 220, views: 1544, crowd: 6, kind: 'reserved', category: 'production', hours: '07-09 07-09 07-09 07-09 07-09 x x',
    title: ['해 뜰 무렵 녹음실 3시간', 'Three hours in the studio at sunrise'], pictures: 'booth-taeo_doyun-plays-all microphone-dawn',
    options: [['녹음실 · the room', 60_000, 120_000], ['녹음실 + 엔지니어 · with an engineer', 110_000]], at: studio,
    content:
      '<p>낮의 절반 값입니다. 엔지니어가 필요 없으면 열쇠만 드려요. 고양이는 따라옵니다.</p>' +
      '<p>Half the price of the day. If you need no engineer you get the keys. The cat comes along.</p>',
  },
  {
    key: 'tumbler', host: 'backstage', days: 185, views: 960, crowd: 4, kind: 'delivered', category: 'other', fee: 0,
    title: ['보컬 스프레이와 보온 텀블러', 'Vocal spray and a warm tumbler'], pictures: 'tumbler-backstage coffee-backstage',
    options: [['텀블러 · tumbler', 14_000, 18_000], ['텀블러 + 스프레이 · with spray', 23_000, 27_000]], at: shopfront,
    content:
      '<p>여섯 시간 뒤에도 따뜻해요. 스프레이는 도라지와 배, 설탕 없이.</p>' +
      '<p>Still warm after six hours. The spray is made of bellflower and pear, without sugar.</p>',
  },
  {
    key: 'month', host: 'voicelab', days: 150, views: 1102, crowd: 4, kind: 'reserved', category: 'lesson', hours: 'x 19-21 x 19-21 x 10-13 x',
    title: ['4주 호흡 집중반', 'Four weeks of breathing'], pictures: 'studio-yerin_seoah-arms-all notebook-voicelab', options: [['4주 · four weeks', 180_000]], at: lab,
    content:
      '<p>여섯 명이 4주 동안 같은 시간에 만나요. 첫 수업에서 안 맞으면 전액 돌려드립니다.</p>' +
      '<p>Six people, four weeks, always at the same hour. If the first class isn’t for you, you get it all back.</p>',
  },
  {
    key: 'mix', host: 'sorimaru', days: 118, views: 1430, crowd: 3, kind: 'online', category: 'production',
    title: ['싱글 1곡 믹싱·마스터링', 'Mixing and mastering of one song'], pictures: 'headphones-mix guitar-mix',
    options: [['믹싱 · mix', 150_000], ['믹싱 + 마스터링 · and master', 210_000, 250_000]],
    content:
      '<p>파일을 보내 주시면 닷새 뒤에 첫 버전을 드려요. 수정은 세 번까지, 네 번째부터는 고양이가 결정합니다.</p>' +
      '<p>Send your files, and the first version is back in five days. Three rounds of changes; then the cat decides.</p>',
  },
  {
    key: 'kneepads', host: 'backstage', days: 92, views: 1210, crowd: 6, kind: 'delivered', category: 'other', fee: 3000,
    title: ['얇은 무릎 보호대', 'Thin knee pads'], pictures: 'kneepads-backstage studio-gunwoo-drops-all',
    options: [['S', 24_000], ['M', 24_000], ['L', 24_000]], keys: [2, 1, 3], at: shopfront, video: 'gunwoo',
    content:
      '<p>의상 안에 입어도 티가 안 나요. 무릎으로 떨어지는 안무가 있다면 두 달은 이걸로 연습하세요.</p>' +
      '<p>Nobody sees them under a costume. If your choreography lands on its knees, so should these.</p>',
  },
  {
    key: 'feedback', host: 'voicelab', days: 70, views: 830, crowd: 3, kind: 'online', category: 'lesson',
    title: ['셀프테이프 피드백 (영상 1편)', 'Notes on your self-tape'], pictures: 'script-feedback filmset-jiho-reads-half', options: [['서면 · in writing', 19_000], ['통화 20분 · a call of 20 min', 35_000]],
    content:
      '<p>보내기 전에 한 번만 보여 주세요. 좋은 점 세 가지, 고칠 점 한 가지를 적어 드립니다.</p>' +
      '<p>Show it to us before you send it. You get three things to keep, and one to change.</p>',
  },
  {
    key: 'halfday', host: 'minatohall', days: 58, views: 610, crowd: 2, kind: 'reserved', category: 'production', hours: 'x 09-22 09-22 09-22 09-22 09-22 09-18',
    title: ['80석 공연장 반나절 대관', 'The 80-seat hall for half a day'], pictures: 'stage-yuki_ren-plays-all ticket-minatohall',
    options: [['平日 · weekday', 320_000], ['土日 · weekend', 380_000], ['初ライブ · your first concert', 256_000, 320_000]], at: hall,
    content:
      '<p>照明と音響つき。初めてのライブの方は2割引です。終演後の片づけは、みんなで。</p>' +
      '<p>With light and sound. Your first concert costs a fifth less. We all clean up together afterwards.</p>',
  },
  {
    key: 'makeup', host: 'ohhu', days: 41, views: 1340, crowd: 5, kind: 'reserved', category: 'beauty', hours: '11-18 11-18 11-18 11-18 11-18 10-18 x',
    title: ['무대 메이크업 배우기 60분', 'Learn your own stage make-up in an hour'], pictures: 'makeup-ohhu backstage-yerin-stands-near',
    options: [['1인 · alone', 70_000], ['2인 · with a friend', 110_000, 140_000]], at: loft,
    content:
      '<p>해 드리는 대신 가르쳐 드려요. 왼쪽 얼굴은 저희가, 오른쪽은 직접. 다음 공연부터는 혼자 할 수 있어요.</p>' +
      '<p>We do your left side, you do your right. From your next show on you need nobody.</p>',
  },
  {
    key: 'tongs', host: 'backstage', days: 27, views: 402, crowd: 2, kind: 'delivered', category: 'other', fee: 1,
    title: ['대본 집게와 형광펜 네 자루', 'A clip for your script, and four markers'], pictures: 'script-tongs', options: [['1세트 · one set', 9_000, 12_000]], at: shopfront,
    content:
      '<p>마지막 장까지 손에 붙어 있는 집게. 형광펜은 내 대사, 상대 대사, 동선, 그리고 울 곳.</p>' +
      '<p>It holds to the last page. One marker for your lines, one for theirs, one for moves, one for tears.</p>',
  },
  {
    key: 'tracks', host: 'sorimaru', days: 9, views: 266, kind: 'online', category: 'production',
    title: ['노래 없는 반주 12곡', 'Twelve songs without a singer'], pictures: 'guitar-tracks headphones-tracks', options: [['12곡 · all twelve', 36_000], ['1곡 · one', 4_500]], video: 'taeo',
    content:
      '<p>오디션에서 마음껏 쓰세요. 키는 세 가지씩. 저작권 걱정은 저희가 미리 했습니다.</p>' +
      '<p>Yours for any audition, in three keys each. We have done the worrying about rights.</p>',
  },
];

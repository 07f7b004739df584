import { hall, lab, loft, type Offer, shopfront, studio } from './offer';

/** What the points shop has, the oldest first. */
export const points: Offer[] = [
  {
    key: 'range', host: 'voicelab', days: 320, views: 2140, crowd: 14,
    title: ['20분 음역대 진단', 'A 20-minute check of your range'], pictures: 'microphone-range booth-seoah-sings-half booth-yerin-belts-near',
    options: [['20분 진단 · 20 min', 300], ['진단 + 추천곡 3곡 · with 3 songs for you', 450, 600]], at: lab,
    content:
      '<p>가장 낮은 음에서 가장 높은 음까지, 20분이면 알 수 있어요. 끝나면 <b>내 음역대 카드</b>를 드립니다.</p>' +
      '<ul><li>첫 10분: 숨과 자세</li><li>다음 10분: 음역대와 편한 키</li></ul>' +
      '<p>From your lowest note to your highest: after 20 minutes you know both, and take a card with your key home.</p>',
    leaflet: {
      thing: 'microphone',
      ko: ['내 키를 아는 20분', '물 한 병만 가져오세요', '높은 음은 마지막에, 천천히', '음역대 카드를 드려요'],
      en: ['Know your key in 20 minutes', 'Bring a bottle of water', 'High notes come last', 'Your range on a card to keep'],
    },
  },
  {
    key: 'onepicture', host: 'ohhu', days: 290, views: 1660, crowd: 7,
    title: ['오후 두 시 테스트 촬영 1컷', 'One test picture at two in the afternoon'], pictures: 'window-onepicture cafe-minseo-stands-half',
    options: [['1컷 · 1 picture', 500], ['1컷 + 보정 · retouched', 700]], at: loft,
    content:
      '<p>조명은 쓰지 않아요. 오후 두 시에 창으로 드는 빛, 그리고 한 컷. 마음에 안 들면 한 번 더 찍습니다.</p>' +
      '<p>No lamps: the light of two o’clock, a window and one picture. If you don’t like it, we take another.</p>',
  },
  {
    key: 'lights', host: 'minatohall', days: 240, views: 540,
    title: ['무대 조명 직접 만져 보는 30분', 'Thirty minutes at the lighting desk'], pictures: 'stage-aoi-arms-all ticket-lights',
    options: [['30分 · 30 min', 600], ['30分 + 記念写真 · with a picture', 750]], at: hall,
    content:
      '<p>ステージの明かりを、自分の手で。青から赤まで、ゆっくり変えてみませんか。</p>' +
      '<p>Turn a stage from blue to red with your own hands. Our technician stands next to you, and lets you.</p>',
  },
  {
    key: 'laces', host: 'backstage', days: 210, views: 880, crowd: 5,
    title: ['연습화 끈 교체 + 밑창 점검', 'New laces and a look at your soles'], pictures: 'shoes-laces backstage-gunwoo-bows-half',
    options: [['끈 교체 · laces', 150], ['끈 + 밑창 수선 · laces and soles', 400]], at: shopfront,
    content:
      '<p>공연 전날 끊어지는 건 언제나 끈입니다. 5분이면 바꿔 드리고, 밑창도 봐 드려요.</p>' +
      '<p>It’s always the laces that break the night before a show. Five minutes, and we look at your soles too.</p>',
  },
  {
    key: 'key', host: 'voicelab', days: 160, views: 1010, crowd: 4,
    title: ['오디션 곡 키 조정 악보', 'Your audition song in your key'], pictures: 'notebook-key headphones-key',
    options: [['악보 1곡 · sheet music', 350], ['악보 + 반주 · with a backing track', 900, 1100]],
    content:
      '<p>원곡 키가 다 맞는 사람은 원곡 가수뿐이에요. 파일로 보내 드립니다. 보통 하루면 됩니다.</p>' +
      '<p>The original key fits one person: whoever sang it first. We send you a file, mostly within a day.</p>',
  },
  {
    key: 'hall', host: 'minatohall', days: 130, views: 731, crowd: 3,
    title: ['80석 공연장 견학과 소리 내 보기 15분', 'A look at our 80-seat hall, with 15 minutes of sound'], pictures: 'stage-ren-sings-all ticket-hall',
    options: [['15分 · 15 min', 800]], at: hall, video: 'ren',
    content:
      '<p>客席から見て、ステージに立って、15分だけ音を出せます。楽器は持ち込みでも、うちのピアノでも。</p>' +
      '<p>See it from the seats, then stand on it. Fifteen minutes are yours, with your instrument or our piano.</p>',
  },
  {
    key: 'style', host: 'ohhu', days: 96, views: 905, crowd: 6,
    title: ['옷 세 벌 가져와요: 스타일 상담', 'Bring three outfits: what should you wear?'], pictures: 'filmset-minseo-walks-half cafe-bruna-stands-half',
    options: [['15분 · 15 min', 250], ['30분 + 헤어 · 30 min with hair', 550]], at: loft,
    content:
      '<p>오디션장에 입고 갈 옷을 같이 골라요. 새로 사라는 말은 안 합니다. 세 벌이면 충분해요.</p>' +
      '<p>We choose what you wear to your audition out of what you have. Nobody tells you to buy anything.</p>',
  },
  {
    key: 'reading', host: 'sorimaru', days: 74, views: 690, crowd: 3,
    title: ['새벽 낭독 부스 30분', 'The reading booth before dawn'], pictures: 'booth-jiho-reads-half script-reading',
    options: [['30분 · 30 min', 400, 500], ['30분 + 편집 · edited', 800]], at: studio,
    content:
      '<p>새벽 네 시에서 여섯 시 사이, 도시가 제일 조용할 때 녹음합니다. 따뜻한 차가 있어요.</p>' +
      '<p>Between four and six the city is at its quietest. Bring a text that you love; there is tea.</p>',
  },
  {
    key: 'breathing', host: 'voicelab', days: 45, views: 1320, crowd: 5,
    title: ['토요일 아침 단체 호흡 수업', 'Breathing together on Saturday morning'], pictures: 'river-yerin_seoah_haneul-arms-all coffee-breathing',
    options: [['1회 · once', 200], ['4회 · four times', 640, 800]], at: ['서울 영등포구 여의동로 330/한강공원 물빛무대 앞', 37.5284, 126.9326],
    video: 'yerin',
    content:
      '<p>매주 토요일 8시, 강가에서 40분. 노래는 안 해요. 숨만 쉽니다. 비가 오면 스튜디오에서 만나요.</p>' +
      '<p>Every Saturday at eight, forty minutes by the river. No singing, only breathing. When it rains we meet indoors.</p>',
  },
  {
    key: 'cat', host: 'sorimaru', days: 33, views: 3977, crowd: 16,
    title: ['부스 고양이와 10분 데모 녹음', 'A ten-minute demo with the booth’s cat'], pictures: 'cat-sorimaru booth-taeo-plays-half cat-booth',
    options: [['10분 녹음 · 10 min', 200, 300], ['녹음 + 고양이 사진 · with a picture of the cat', 250]], at: studio, video: 'taeo',
    content:
      '<p>고양이가 부스에 들어와 있을 때만 엽니다. 우는 소리가 들어가도 다시 녹음하지 않아요. <b>그게 좋은 테이크입니다.</b></p>' +
      '<p>Open whenever the cat is in the booth. If it meows we don’t record again: that is the good take.</p>',
    leaflet: {
      thing: 'cat',
      ko: ['고양이와 녹음하는 법', '먼저 인사하지 마세요', '자리는 고양이가 고릅니다', '박자는 꼬리를 보세요'],
      en: ['How to record with a cat', 'Don’t say hello first', 'The cat chooses its seat', 'For the beat, watch the tail'],
    },
  },
  {
    key: 'spray', host: 'backstage', days: 12, views: 420, crowd: 2,
    title: ['공연 당일 응급 꾸러미', 'First aid for the day of the show'], pictures: 'kit-spray backstage-haneul-stands-half',
    options: [['1인용 · for one', 350], ['크루용 · for a crew of five', 1500, 1750]], at: shopfront,
    content:
      '<p>테이프, 옷핀, 목캔디, 그리고 여분의 끈. 필요한 건 언제나 공연 한 시간 전에 없어집니다.</p>' +
      '<p>Tape, safety pins, throat drops and spare laces: what you need is always gone an hour before the show.</p>',
  },
  {
    key: 'selftape', host: 'ohhu', days: 4, views: 188,
    title: ['셀프테이프 20분 촬영실', 'Twenty minutes in the self-tape room'], pictures: 'filmset-hyunjae-reads-half camera-selftape',
    options: [['20분 · 20 min', 300], ['20분 + 상대역 · with someone to read with', 500]], at: loft,
    content:
      '<p>삼각대, 회색 벽, 조용한 문. 혼자 찍기 힘든 장면은 저희가 상대역을 읽어 드려요.</p>' +
      '<p>A tripod, a grey wall and a quiet door. Where a scene needs two, one of us reads with you.</p>',
  },
];

/** A challenge of the demo community; days count from today, negative ones lie behind. */
export type Contest = {
  title: string;
  title_en: string;
  content: string;
  content_en: string;
  content2: string;
  content2_en: string;
  /** 1 photos, 2 videos. */
  type: 1 | 2;
  from: number;
  to: number;
  /** Who is on the cover, and where. */
  cover: string;
  /** Of a survival challenge: each round's mission, places, and the days when upload, vote and count end. */
  rounds?: { mission: string; mission_en: string; places: number; ends: [upload: number, vote: number, count: number] }[];
};

/** Minutes, in days. */
const minutes = (count: number) => count / 1440;

const contests = <K extends string>(all: Record<K, Contest>) => all;

export const challenges = contests({
  eight: {
    title: '8초의 무대', title_en: 'Eight Seconds on Stage', type: 2, from: -12, to: 9, cover: 'stage-maya_gunwoo-belts',
    content: '8초면 됩니다. 노래 한 마디, 동작 하나, 대사 한 줄.\n가장 좋아하는 8초를 올려주세요.',
    content_en: 'Eight seconds is enough: one line sung, one move, one sentence.\nShow us your favourite eight.',
    content2: '픽을 가장 많이 받은 세 분께 별조각 3,000 · 2,000 · 1,000개',
    content2_en: 'The three most picked receive 3,000, 2,000 and 1,000 star pieces',
  },
  busking: {
    title: '우리 동네 무대', title_en: 'My Street, My Stage', type: 1, from: -19, to: 2, cover: 'street-doyun_ren-plays',
    content: '무대는 어디에나 있어요. 골목, 옥상, 강변, 편의점 앞.\n당신이 서는 곳을 사진으로 보여주세요. 사진은 세 장까지.',
    content_en: 'Stages are everywhere: alleys, rooftops, riversides, the shop on the corner.\nShow us where you perform, in up to three photos.',
    content2: '끝나는 날 밤 12시까지 올린 사진만 순위에 들어갑니다.',
    content2_en: 'Photos count until midnight (Seoul) of the last day.',
  },
  mirror: {
    title: '거울 없이', title_en: 'Without a Mirror', type: 1, from: -6, to: 16, cover: 'studio-haneul_yuki-arms',
    content: '거울을 보지 않고 추는 순간, 연기하는 순간, 부르는 순간.\n잘 나온 사진 말고, 빠져 있는 사진을 찾습니다.',
    content_en: 'The moment you stop checking how it looks.\nNot your best photo: the one where you are completely in it.',
    content2: '함께 고른 사진 10장은 매거진에 실립니다.', content2_en: 'Ten of them will appear in the magazine.',
  },
  firstline: {
    title: '첫 대본의 첫 줄', title_en: 'The First Line I Ever Had', type: 1, from: -40, to: -5,
    cover: 'blackbox-jiho_lucia-reads',
    content: '처음 받은 대본, 처음 받은 악보, 처음 외운 안무 노트.\n그 첫 줄과 지금의 당신을 함께 찍어주세요.',
    content_en: 'Your first script, first score, first dance notes.\nPhotograph that first line together with who you are now.',
    content2: '모두 고맙습니다. 당첨자는 공지에서 확인하세요.', content2_en: 'Thank you all. See the notices for the winners.',
  },
  room: {
    title: '연습실의 새벽', title_en: 'The Practice Room at Dawn', type: 1, from: 3, to: 30, cover: 'studio-gunwoo-stands',
    content: '가장 늦게까지 불이 켜진 방의 주인을 찾습니다.\n곧 시작해요.',
    content_en: 'We are looking for whoever turns the lights off last.\nOpening soon.',
    content2: '첫날 올린 분 모두에게 별조각 100개', content2_en: '100 star pieces for everyone who posts on the first day',
  },
  verse: {
    title: '서바이벌 : 마지막 한 소절', title_en: 'Survival: The Last Verse', type: 1, from: -4, to: 24,
    cover: 'booth-seoah_andrei-sings',
    content: '세 번의 미션, 마지막에 남는 목소리 하나.\n1라운드는 누구나 참가할 수 있어요.',
    content_en: 'Three missions, one last voice.\nRound 1 is open to everyone.',
    content2: '우승자는 소리마루 스튜디오에서 한 곡을 녹음합니다.', content2_en: 'The winner records a song at Sorimaru Studio.',
    rounds: [
      { mission: '나를 노래하게 만든 노래', mission_en: 'The song that made you sing', places: 60, ends: [3, 8, 9] },
      { mission: '남의 노래를 내 말로', mission_en: 'Someone else’s song in your own words', places: 12, ends: [13, 16, 17] },
      { mission: '마지막 한 소절', mission_en: 'One last verse', places: 5, ends: [20, 23, 24] },
    ],
  },
  steps: {
    title: '서바이벌 : 스텝 바이 스텝', title_en: 'Survival: Step by Step', type: 1, from: -21, to: 17,
    cover: 'rooftop-khoa_chenwei-drops',
    content: '스텝 하나로 시작해서 루틴 하나로 끝나는 서바이벌.\n지금 2라운드 투표 중입니다.',
    content_en: 'It begins with one step and ends with a routine.\nRound 2: the vote is open.',
    content2: '최종 3인은 부산에서 함께 무대에 섭니다.', content2_en: 'The final three share a stage in Busan.',
    rounds: [
      { mission: '스텝 하나', mission_en: 'One step', places: 60, ends: [-14, -9, -8] },
      { mission: '둘이서 추는 혼자', mission_en: 'A solo for two', places: 10, ends: [-2, 4, 5] },
      { mission: '끝까지 가는 루틴', mission_en: 'A routine, all the way', places: 3, ends: [11, 16, 17] },
    ],
  },
  faces: {
    title: '서바이벌 : 표정 하나로', title_en: 'Survival: One Expression', type: 1, from: -35, to: 1,
    cover: 'filmset-ploy_hyunjae-stands',
    content: '대사 없이, 소품 없이. 얼굴 하나로 이야기를 보여주세요.\n결승 투표가 끝나 집계 중입니다.',
    content_en: 'No lines, no props: tell it with your face.\nThe final vote is over and being counted.',
    content2: '우승자는 단편영화의 주연이 됩니다.', content2_en: 'The winner takes the lead in a short film.',
    rounds: [
      { mission: '기다리는 사람', mission_en: 'Someone who waits', places: 60, ends: [-28, -24, -23] },
      { mission: '거짓말하는 사람', mission_en: 'Someone who lies', places: 8, ends: [-16, -12, -11] },
      { mission: '용서하는 사람', mission_en: 'Someone who forgives', places: 4, ends: [-5, -0.3, 1] },
    ],
  },
  voices: {
    title: '서바이벌 : 목소리의 방', title_en: 'Survival: A Room of Voices', type: 1, from: -70, to: -12,
    cover: 'booth-sua_sora-reads',
    content: '불을 끄고 목소리만 들었습니다.\n긴 여정에 함께해 주셔서 고맙습니다.',
    content_en: 'We turned the lights off and only listened.\nThank you for the long way together.',
    content2: '우승자의 오디오북이 곧 나옵니다.', content2_en: 'The winner’s audiobook is on its way.',
    rounds: [
      { mission: '일곱 살의 목소리', mission_en: 'A seven-year-old’s voice', places: 60, ends: [-60, -52, -50] },
      { mission: '아무도 없는 방에서', mission_en: 'In an empty room', places: 8, ends: [-40, -32, -30] },
      { mission: '잘 자라는 말', mission_en: 'Saying good night', places: 3, ends: [-20, -13, -12] },
    ],
  },
  hello: {
    title: '첫인사', title_en: 'Say Hello', type: 1, from: -0.1, to: 20, cover: 'stage-bomi_seoah-stands',
    content: '처음 뵙겠습니다! 당신을 소개하는 사진 한 장.\n아직 아무도 올리지 않았어요. 첫 번째가 되어주세요.',
    content_en: 'Nice to meet you! One photo that introduces you.\nNobody has entered yet: be the first.',
    content2: '첫 번째로 올린 분은 홈에서 소개해 드려요.', content2_en: 'Whoever enters first is introduced on the home page.',
  },
  /** Its only round begins whenever the service starts, and turns from stage to stage while one watches. */
  sprint: {
    title: '서바이벌 : 지금 바로', title_en: 'Survival: Right Now', type: 1, from: -0.01, to: minutes(9),
    cover: 'stage-taeo_haneul-points',
    content: '업로드 3분, 투표 5분, 집계 1분.\n지금 보고 있다면 늦지 않았어요.',
    content_en: 'Three minutes to upload, five to vote, one to count.\nIf you are reading this, you are not too late.',
    content2: '9분 뒤 픽이 가장 많은 세 분께 별조각을 드려요', content2_en: 'Star pieces for the three most picked after nine minutes',
    rounds: [
      { mission: '지금 이 순간', mission_en: 'This very moment', places: 30, ends: [minutes(3), minutes(8), minutes(9)] },
    ],
  },
});

export type ContestKey = keyof typeof challenges;

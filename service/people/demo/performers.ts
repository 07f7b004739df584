/** A performer of the demo community. Others are named by the key. */
export type Performer = {
  /**
   * What the account row shows as its name. It plays no part in lookups: idOf('doyun') finds the
   * account, while idOf('doyun_gtr') throws. It can therefore change freely, unlike the key, which
   * also goes into the e-mail address and the names of the picture and video files.
   */
  nicknm: string;
  /** The name on stage or among friends. */
  nicknm2: string;
  /**
   * A two-letter code in capitals. cast.ts compares it with 'KR' exactly when it fills in
   * military, so 'kr' would count as another country and give '1'.
   */
  country: string;
  /**
   * Written to the row as '1' for male and '2' for female. Together with country and birth it also
   * decides the military code, which is '1' for all the women here.
   */
  sex: 'female' | 'male';
  /**
   * The year alone. For men from KR it chooses the military code: before 2002 gives '3', 2002 and
   * later gives '2'. So doyun, born in 2001, gets '3' and taeo, born in 2003, gets '2', while ren
   * from JP gets '1' whatever the year. The limit is fixed in cast.ts and doesn't move with the
   * date passed to accounts.
   */
  birth: number;
  /**
   * Names from the list of talents in cast.ts, joined by commas without spaces. codes replaces
   * each by its position and keeps the order: 'singer,creator' becomes '0,3' and 'creator,singer'
   * becomes '3,0'. A misspelt name, or one with a space in front, becomes -1 without an error.
   */
  does: string;
  /** Look tags by number. */
  look: string;
  /**
   * Tags joined by commas, without the # sign and without spaces around the commas. They reach the
   * row unchanged.
   */
  hashtag: string;
  /**
   * Free text in the person's own language. A \n in it is a real line break that reaches the row
   * as such.
   */
  comment: string;
  /** The audition profile: name, occupation, height, weight, place, talents, career, languages. */
  talent?: [string, string, number, number, string, string, string, string];
  /** The review of the audition profile, where it isn't approved: 2 under way, 4 to be changed. */
  review?: 2 | 4;
  /** Days since joining. */
  joined: number;
};

/**
 * Hands back the same object and serves only the types. Through Performer the talent arrays are
 * read as tuples of eight and sex as one of two words, where a bare object would give loose arrays
 * and strings. The keys stay exact through K, and each value counts as a full Performer, so talent
 * and review can be read from entries that leave them out.
 */
const people = <K extends string>(all: Record<K, Performer>) => all;

/**
 * The order gives the account ids, from haneul at 1 to ayu at 30, with agencies, hosts and fans
 * behind. An entry put in anywhere, even at the end, moves the ids of all that follow, and with
 * them the follow dates, which are seeded by pairs of ids. An entry with talent gets portraits, a
 * clip, a phone number and authflg 3, or its review instead: 4 for ren, 2 for jordan. One without,
 * such as taeo, gets authflg 1 and empty fields, and a review there would have no effect.
 */
export const performers = people({
  haneul: {
    nicknm: 'haneul.moves', nicknm2: '하늘', country: 'KR', sex: 'female', birth: 2004, does: 'dancer', look: '18,22,36',
    hashtag: '왁킹,프리스타일,새벽연습,배틀', joined: 410,
    comment: '왁킹 6년 차. 거울보다 그림자를 보고 춥니다.\n배틀 영상은 챌린지에, 넘어진 영상은 스토리에 올려요.',
    talent: [
      '김하늘', '무용과 3학년', 166, 52, '서울 마포구', '왁킹, 펑키 재즈, 즉흥', '2025 신촌 스트릿 배틀 4강\n2024 뮤직비디오 댄서 3편',
      '한국어, 영어 조금',
    ],
  },
  doyun: {
    nicknm: 'doyun_gtr', nicknm2: '도윤', country: 'KR', sex: 'male', birth: 2001, does: 'singer,creator', look: '27,60',
    hashtag: '버스킹,자작곡,통기타', joined: 620,
    comment: '홍대 걷고싶은거리 금요일 8시, 비 오면 쉽니다.\n가사는 버스에서 씁니다.',
    talent: [
      '박도윤', '편의점 야간 + 싱어송라이터', 175, 64, '서울 은평구', '기타, 작사·작곡', '자작곡 11곡, 그중 들려줄 만한 건 4곡', '한국어',
    ],
  },
  seoah: {
    nicknm: 'seo.ah', nicknm2: '서아', country: 'KR', sex: 'female', birth: 2008, does: 'singer,dancer', look: '4,12,58',
    hashtag: '연습생,고음연습,커버', joined: 190,
    comment: '고3이지만 오디션도 봐요. 엄마랑 약속한 건 수능까지!\n3옥타브 파가 올해 목표 🎯',
    talent: ['이서아', '고등학생', 161, 47, '대전 유성구', '발라드, 방송댄스', '교내 축제 3년 연속 무대', '한국어, 일본어 초급'],
  },
  jiho: {
    nicknm: 'jiho.acts', nicknm2: '지호', country: 'KR', sex: 'male', birth: 1996, does: 'actor,theater', look: '19,61',
    hashtag: '대학로,독백,희곡읽기', joined: 880,
    comment: '대학로에서 7년째. 주로 형사 2, 가끔 형사 1.\n매주 화요일 희곡 읽는 모임 열어요. 누구나 오세요.',
    talent: [
      '최지호', '극단 단원', 181, 76, '서울 종로구', '사투리(경상·전라), 검술, 운전', '연극 14편, 독립영화 5편\n2025 젊은연극제 연기상', '한국어, 영어',
    ],
  },
  minseo: {
    nicknm: 'minseo.walks', nicknm2: '민서', country: 'KR', sex: 'female', birth: 2000, does: 'model', look: '17,34,53',
    hashtag: '워킹,피팅모델,필름카메라', joined: 300,
    comment: '178cm. 구두 굽은 안 더해요.\n촬영 없는 날은 필름카메라 들고 을지로.',
    talent: ['정민서', '프리랜서 모델', 178, 56, '서울 성동구', '워킹, 포즈, 필름 사진', '룩북 20여 편, 서울 쇼 3시즌', '한국어, 영어, 프랑스어 조금'],
  },
  taeo: {
    nicknm: 'taeo_beat', nicknm2: '태오', country: 'KR', sex: 'male', birth: 2003, does: 'creator,singer', look: '18,29',
    hashtag: '비트메이커,로파이,샘플링', joined: 260,
    comment: '냉장고 소리도 드럼이 됩니다.\n보컬 찾는 중. 데모는 톡으로 보내주세요, 다 들어요.',
  },
  yerin: {
    nicknm: 'yerin.musical', nicknm2: '예린', country: 'KR', sex: 'female', birth: 1997, does: 'musical,singer',
    look: '16,24',
    hashtag: '뮤지컬,앙상블,발성', joined: 700,
    comment: '앙상블 5년 차, 커버 2번 올라갔고 두 번 다 울었습니다.\n목 관리 팁은 아낌없이 나눠요.',
    talent: [
      '한예린', '뮤지컬 배우', 165, 51, '서울 강서구', '소프라노, 탭댄스, 발레', '대극장 앙상블 4작품\n창작뮤지컬 주연 1작품', '한국어, 이탈리아어 가사',
    ],
  },
  gunwoo: {
    nicknm: 'gunwoo.b', nicknm2: '건우', country: 'KR', sex: 'male', birth: 1999, does: 'dancer', look: '39,56',
    hashtag: '비보잉,파워무브,재활', joined: 520,
    comment: '무릎 수술하고 돌아온 비보이. 에어트랙 다시 3바퀴.\n다친 분들 재활 루틴 물어보세요.',
    talent: ['오건우', '댄스 강사', 172, 68, '부산 해운대구', '비보잉, 아크로바틱', '2023 국제 크루 배틀 준우승', '한국어, 영어'],
  },
  sua: {
    nicknm: 'sua.voice', nicknm2: '수아', country: 'KR', sex: 'female', birth: 1994, does: 'voiceactor', look: '57,59',
    hashtag: '성우지망,낭독,라디오', joined: 450,
    comment: '일곱 살 남자아이부터 마녀까지.\n매일 밤 11시, 시 한 편 읽고 잡니다.',
    talent: ['문수아', '오디오북 낭독자', 163, 53, '경기 고양시', '아이 목소리, 내레이션, 외화 더빙', '오디오북 32권, 지하철 안내 방송 1개 노선', '한국어'],
  },
  hyunjae: {
    nicknm: 'hyunjae.film', nicknm2: '현재', country: 'KR', sex: 'male', birth: 1998, does: 'actor,model', look: '21,43',
    hashtag: '독립영화,카메라연기,오디션일기', joined: 340,
    comment: '오디션 47번 떨어지고 3번 붙었습니다.\n떨어진 이유를 적는 노트가 제일 큰 재산.',
    talent: ['강현재', '배우', 183, 72, '서울 관악구', '수영, 피아노, 운전', '단편영화 9편, 웹드라마 조연 2편', '한국어, 영어, 중국어 조금'],
  },
  bomi: {
    nicknm: 'bomi.everyday', nicknm2: '보미', country: 'KR', sex: 'female', birth: 2002, does: 'creator',
    look: '14,29,15',
    hashtag: '브이로그,연습생일상,자취요리', joined: 150,
    comment: '연습생 친구들 밥 해먹이는 영상 찍어요 🍳\n1인분은 모릅니다. 기본 4인분.',
  },
  junseo: {
    nicknm: 'junseo_0911', nicknm2: '준서', country: 'KR', sex: 'male', birth: 2006, does: 'model,actor', look: '34,45',
    hashtag: '신인모델,농구,첫촬영', joined: 60,
    comment: '농구하다가 길에서 명함 받았어요. 진짜인지 확인하러 왔습니다.',
    talent: ['윤준서', '대학 새내기', 187, 74, '인천 연수구', '농구, 덩크(컨디션 좋을 때)', '경력 없음. 그래서 다 처음이라 재밌음', '한국어'],
  },
  yuki: {
    nicknm: 'yuki_lockin', nicknm2: 'ゆき', country: 'JP', sex: 'female', birth: 2003, does: 'dancer', look: '14,51',
    hashtag: 'ロッキング,大阪,ダンス留学', joined: 280,
    comment: '大阪のロックダンサー。来年ソウルに留学します！\n韓国語の間違い、遠慮なく直してください🙏',
    talent: ['中村 雪', '専門学校生', 158, 48, '大阪市', 'ロッキング、ハウス', '関西学生バトル優勝 2025', '日本語、韓国語（勉強中）'],
  },
  ren: {
    review: 4, nicknm: 'ren.utau', nicknm2: '蓮', country: 'JP', sex: 'male', birth: 2000, does: 'singer', look: '58,42',
    hashtag: '弾き語り,福岡,カバー', joined: 230,
    comment: '福岡・天神で路上ライブ。ギターケースに入ってた手紙は全部とってあります。',
    talent: ['松本 蓮', '楽器店スタッフ', 174, 60, '福岡市', 'アコギ、ハーモニカ', 'オリジナル8曲、配信シングル2枚', '日本語、英語'],
  },
  aoi: {
    nicknm: 'aoi.stage', nicknm2: '葵', country: 'JP', sex: 'female', birth: 1999, does: 'musical,theater',
    look: '16,25',
    hashtag: '小劇場,ミュージカル,殺陣', joined: 510,
    comment: '下北沢の小劇場に住んでいます（ほぼ）。\n殺陣と歌、両方やる役が来ないかな。',
    talent: ['小林 葵', '舞台俳優', 164, 50, '東京都世田谷区', '殺陣、アルト、着付け', '舞台21本、うち主演3本', '日本語、英語'],
  },
  sora: {
    nicknm: 'sora_koe', nicknm2: '空', country: 'JP', sex: 'male', birth: 1995, does: 'voiceactor', look: '61',
    hashtag: '声優,朗読,ナレーション', joined: 120,
    comment: '低い声しか出ません。だから低い声だけは負けません。',
  },
  yating: {
    nicknm: 'yating.lin', nicknm2: '雅婷', country: 'TW', sex: 'female', birth: 2001, does: 'singer', look: '58,27',
    hashtag: '創作歌手,烏克麗麗,台北', joined: 330,
    comment: '白天在咖啡店，晚上在開放麥克風。\n歌詞本掉過三次，每次都有人寄回來。謝謝你們。',
    talent: ['林雅婷', '咖啡師', 160, 49, '台北市大安區', '烏克麗麗、鋼琴、作詞作曲', '河岸小舞台駐唱一年', '中文、台語、英文'],
  },
  chenwei: {
    nicknm: 'chenwei.tw', nicknm2: '宸瑋', country: 'TW', sex: 'male', birth: 2002, does: 'dancer,model', look: '18,39',
    hashtag: 'Popping,高雄,街舞', joined: 95,
    comment: '高雄 Popping。駁二倉庫前面的地板最滑，信我。',
  },
  maya: {
    nicknm: 'maya.rivers', nicknm2: 'Maya', country: 'US', sex: 'female', birth: 2002, does: 'singer', look: '20,58',
    hashtag: 'gospel,rnb,atlanta', joined: 370,
    comment: 'Second row of a church choir.\nLearning Korean one ballad at a time.',
    talent: [
      'Maya Rivers', 'Music teacher (K-5)', 168, 61, 'Atlanta, GA', 'Gospel runs, piano, arranging harmonies',
      'Choir soloist for 9 years, 2 singles out', 'English, beginner Korean',
    ],
  },
  jordan: {
    review: 2, nicknm: 'jordan.kim', nicknm2: 'Jordan', country: 'US', sex: 'male', birth: 1999, does: 'actor,creator',
    look: '28,55',
    hashtag: 'selftape,improv,bilingual', joined: 210,
    comment: 'Korean-American actor in LA. I film in my closet: coats are great soundproofing.',
    talent: [
      'Jordan Kim', 'Actor, weekend barista', 178, 70, 'Los Angeles, CA', 'Improv, stage combat, accents',
      '4 shorts, 1 web series, 60+ self-tapes',
      'English, Korean',
    ],
  },
  ximena: {
    nicknm: 'ximena.baila', nicknm2: 'Xime', country: 'MX', sex: 'female', birth: 2004, does: 'dancer,creator',
    look: '20,50',
    hashtag: 'kpopcover,cdmx,danza', joined: 290,
    comment: 'Covers en la Alameda los sábados. Si llueve, en el metro.\nSiete y un perro.',
    talent: [
      'Ximena Torres', 'Estudiante de danza', 162, 54, 'Ciudad de México', 'K-pop cover, contemporáneo, folclor',
      'Final nacional de cover 2025', 'Español, inglés, coreano básico',
    ],
  },
  diego: {
    nicknm: 'diego_canta', nicknm2: 'Diego', country: 'MX', sex: 'male', birth: 2001, does: 'singer', look: '42,58',
    hashtag: 'bolero,guadalajara,voz', joined: 140,
    comment: 'Mi abuelo me enseñó boleros, yo le enseñé a mandar audios.',
  },
  lucia: {
    nicknm: 'lucia.teatro', nicknm2: 'Lucía', country: 'ES', sex: 'female', birth: 1998, does: 'theater,actor',
    look: '22,25',
    hashtag: 'teatro,flamenco,sevilla', joined: 400,
    comment: 'Actriz, Sevilla. Lorca por la mañana, doblaje por la tarde, tacones de noche.',
    talent: [
      'Lucía Romero', 'Actriz de teatro', 167, 57, 'Sevilla', 'Flamenco, verso, esgrima',
      'Nueve montajes, dos giras por España', 'Español, inglés, francés',
    ],
  },
  bruna: {
    nicknm: 'bruna.danca', nicknm2: 'Bruna', country: 'BR', sex: 'female', birth: 2003, does: 'dancer', look: '14,56',
    hashtag: 'passinho,saopaulo,dança', joined: 110,
    comment: 'Passinho, house e muito café. Aula de graça aos domingos na quadra do bairro.',
  },
  linh: {
    nicknm: 'linh.hatca', nicknm2: 'Linh', country: 'VN', sex: 'female', birth: 2005, does: 'singer', look: '4,57',
    hashtag: 'hátlive,hànội,ballad', joined: 175,
    comment: 'Hát ở quán cà phê nhỏ gần hồ Tây. Ước mơ: một sân khấu có nhiều hơn 30 cái ghế.',
    talent: [
      'Nguyễn Thùy Linh', 'Sinh viên nhạc viện', 159, 46, 'Hà Nội', 'Ballad, đàn tranh',
      'Top 10 giọng hát sinh viên 2025', 'Tiếng Việt, tiếng Anh, tiếng Hàn',
    ],
  },
  khoa: {
    nicknm: 'khoa_dance', nicknm2: 'Khoa', country: 'VN', sex: 'male', birth: 2002, does: 'dancer', look: '18,31',
    hashtag: 'hiphop,saigon,crew', joined: 85,
    comment: 'Sài Gòn nóng 35 độ, tụi mình vẫn tập trên sân thượng.',
  },
  ploy: {
    nicknm: 'ploy.acts', nicknm2: 'พลอย', country: 'TH', sex: 'female', birth: 2001, does: 'actor,model', look: '7,46',
    hashtag: 'นักแสดง,กรุงเทพ,ซีรีส์', joined: 200,
    comment: 'เล่นเป็นเพื่อนนางเอกมา 6 เรื่อง เรื่องที่ 7 ขอเป็นนางเอกนะคะ 😊',
    talent: [
      'พลอยไพลิน ศรีสุข', 'นักแสดงอิสระ', 165, 49, 'กรุงเทพฯ', 'รำไทย ขี่ม้า ร้องเพลง',
      'ซีรีส์ 6 เรื่อง โฆษณา 11 ชิ้น', 'ไทย อังกฤษ',
    ],
  },
  andrei: {
    nicknm: 'andrei.vocals', nicknm2: 'Andrei', country: 'PH', sex: 'male', birth: 2000, does: 'singer', look: '45,58',
    hashtag: 'belting,cebu,duet', joined: 320,
    comment: 'Cebu. Karaoke champion of my barangay, three years running. A serious title.',
    talent: [
      'Andrei Santos', 'Call centre by night, singer by day', 171, 66, 'Cebu City', 'Belting, harmonising, beatbox',
      '2 cruise-ship contracts', 'Filipino, Cebuano, English',
    ],
  },
  camille: {
    nicknm: 'camille.scene', nicknm2: 'Camille', country: 'FR', sex: 'female', birth: 1997, does: 'musical,actor',
    look: '13,16',
    hashtag: 'comédiemusicale,lyon,clown', joined: 130,
    comment: 'Comédie musicale et clown. Oui, les deux en même temps, venez voir.',
  },
  ayu: {
    nicknm: 'ayu.creates', nicknm2: 'Ayu', country: 'ID', sex: 'female', birth: 2003, does: 'creator,model',
    look: '51,12',
    hashtag: 'thrift,jakarta,ootd', joined: 75,
    comment: 'Baju panggung dari pasar loak, budget 100 ribu. Bisa, kok!',
  },
});

/**
 * Gives crowd.ts back the exact names, since Object.keys returns plain strings. Person in cast.ts
 * is wider and takes in agencies and hosts too. The type doesn't guard every use of a key: idOf
 * accepts any string, so renaming doyun, andrei or bruna still compiles, but blocking in crowd.ts
 * then throws when it runs. A new key also changes the seed behind a person's fame and audience,
 * and so who follows them and how many do.
 */
export type PerformerKey = keyof typeof performers;

/** The font that has a language's own way of writing each character. */
export const fonts = {
  en: 'Noto Sans CJK KR',
  kr: 'Noto Sans CJK KR',
  ko: 'Noto Sans CJK KR',
  ja: 'Noto Sans CJK JP',
  zh: 'Noto Sans CJK TC',
  es: 'Noto Sans CJK KR',
};

/** What the walkthrough says: on each of its five pages a title and a sentence, each on two lines. */
export const walkthrough = {
  en: [
    ['Your stage|starts here', 'Sing, act, dance, create.|The world is watching.'],
    ['Take on|a challenge', 'Collect picks, climb the ranking|and win rewards.'],
    ['Audition|from anywhere', 'Agencies and producers|are looking for new faces.'],
    ['Meet your|first fans', 'Share your story, talk|and grow together.'],
    ['The lights|are on you', 'Step onto the stage.'],
  ],
  kr: [
    ['당신의 무대가|시작되는 곳', '노래, 연기, 춤, 나만의 콘텐츠까지|세상에 보여 주세요'],
    ['챌린지에|도전하세요', '픽을 모아 순위를 올리고|보상을 받으세요'],
    ['어디서나|오디션', '기획사와 제작사가|새로운 얼굴을 찾고 있어요'],
    ['첫 번째 팬을|만나 보세요', '일상을 나누고 이야기하며|함께 성장해요'],
    ['이제 당신이|빛날 차례', '지금 무대에 올라 보세요'],
  ],
  ja: [
    ['あなたの舞台が|ここから始まる', '歌、演技、ダンス、創作。|世界があなたを見ています'],
    ['チャレンジに|挑戦しよう', 'ピックを集めて順位を上げ、|報酬を手に入れよう'],
    ['どこからでも|オーディション', '事務所や制作会社が|新しい才能を探しています'],
    ['最初のファンに|出会おう', '日常をシェアして、話して、|いっしょに成長しよう'],
    ['次に輝くのは|あなた', 'さあ、ステージへ'],
  ],
  zh: [
    ['你的舞台|從這裡開始', '唱歌、演戲、跳舞、創作，|讓全世界看見你'],
    ['接受挑戰|登上榜單', '累積 PICK、提升排名，|贏得獎勵'],
    ['隨時隨地|參加甄選', '經紀公司與製作團隊|正在尋找新面孔'],
    ['遇見你的|第一位粉絲', '分享日常、彼此交流，|一起成長'],
    ['現在輪到你|發光', '踏上舞台吧'],
  ],
  es: [
    ['Tu escenario|empieza aquí', 'Canta, actúa, baila, crea.|El mundo te está mirando.'],
    ['Acepta|el reto', 'Consigue picks, sube en el ranking|y gana recompensas.'],
    ['Audiciones|desde donde estés', 'Agencias y productoras|buscan caras nuevas.'],
    ['Conoce a tus|primeros fans', 'Comparte tu historia, conversa|y crece con ellos.'],
    ['Las luces|te esperan', 'Sube al escenario.'],
  ],
};

/** The guides, by file; each line has its icon. */
export const guides = [
  {
    file: 'upload_*.png',
    en: {
      title: 'Before you upload',
      rows: [
        ['videocam-outline', 'One video of up to 1 minute,|or up to 3 photos'],
        ['star-outline', 'Fans pick the posts they love:|every pick lifts your rank'],
        ['share-social-outline', 'Share your post|and get more picks'],
      ],
    },
    ko: {
      title: '업로드 전에 확인해 주세요',
      rows: [
        ['videocam-outline', '1분 이내의 영상 1개 또는|사진 최대 3장'],
        ['star-outline', '픽을 받을수록|순위가 올라가요'],
        ['share-social-outline', '참가작을 공유하고|더 많은 픽을 받으세요'],
      ],
    },
  },
  {
    file: 'tour_upload_*.png',
    en: {
      title: 'Survival rounds',
      rows: [
        ['flag-outline', 'Every round has its own mission:|upload it before voting begins'],
        ['hourglass-outline', 'Without an upload|you drop out of the round'],
        ['lock-closed-outline', 'During voting a post can’t be|changed or deleted'],
      ],
    },
    ko: {
      title: '서바이벌 라운드 안내',
      rows: [
        ['flag-outline', '라운드마다 미션이 달라요|투표가 시작되기 전에 올려 주세요'],
        ['hourglass-outline', '업로드하지 않으면|해당 라운드에서 탈락해요'],
        ['lock-closed-outline', '투표 기간에는 참가작을|수정하거나 삭제할 수 없어요'],
      ],
    },
  },
  {
    file: 'tour_rank_*.png',
    en: {
      title: 'How the ranking works',
      rows: [
        ['star-outline', 'The picks of this round|decide the rank'],
        ['trending-up', 'The top challengers|advance to the next round'],
        ['podium-outline', '“Total Picks” adds up|all rounds'],
      ],
    },
    ko: {
      title: '순위는 이렇게 정해져요',
      rows: [
        ['star-outline', '이번 라운드에서 받은|픽으로 순위가 정해져요'],
        ['trending-up', '상위 도전자가|다음 라운드에 진출해요'],
        ['podium-outline', '누적 픽은 모든 라운드의|픽을 더한 결과예요'],
      ],
    },
  },
  {
    file: 'sp_guide_*.jpg',
    en: {
      title: 'Star Pieces (SP)',
      scene: 'pieces',
      rows: [
        ['trophy-outline', 'Earn them with challenges|and daily check-ins'],
        ['gift-outline', 'Send them to the artists you love,|50 or more at a time'],
        ['bag-handle-outline', 'Trade them for rewards|in the Star Piece Center'],
      ],
    },
    ko: {
      title: '별조각(SP) 안내',
      scene: 'pieces',
      rows: [
        ['trophy-outline', '챌린지와 출석 체크로|별조각을 모으세요'],
        ['gift-outline', '좋아하는 아티스트에게 선물하세요|(50개부터)'],
        ['bag-handle-outline', '별조각센터에서|보상으로 교환하세요'],
      ],
    },
  },
  {
    file: 'upload_guide_*.jpg',
    en: {
      title: 'Your talent video',
      scene: 'talent',
      rows: [
        ['time-outline', 'Up to 1 minute,|on any theme'],
        ['happy-outline', 'Your face and your talent|are easy to see'],
        ['color-wand-outline', 'No mask,|no strong camera effects'],
      ],
    },
    kr: {
      title: '재능 심사 영상 안내',
      scene: 'talent',
      rows: [
        ['time-outline', '자유 주제로|1분 이내'],
        ['happy-outline', '얼굴과 재능이|잘 보이게 촬영해 주세요'],
        ['color-wand-outline', '마스크나 과한 카메라 효과는|피해 주세요'],
      ],
    },
  },
];

/** The titles and labels of elections and missions. */
export const eventWords = {
  vote: { ko: '투표가|시작됐어요', en: 'The vote|is open', ja: '投票|受付中', zh: '投票|開始了', es: 'La votación|está abierta' },
  voteMore: {
    ko: '응원하는 스타들로|나만의 조합을 완성하세요',
    en: 'Put together|the stars you love',
    ja: '応援するスターで|あなただけのチームを',
    zh: '用你支持的明星|組成專屬陣容',
    es: 'Forma un equipo|con tus estrellas favoritas',
  },
  title: { ko: '나만의 스타 조합', en: 'Your star team' },
  titleMore: { ko: '무대에서 보고 싶은 스타를 골라 주세요', en: 'Pick the stars you want on one stage' },
  date: { ko: '투표 기간', en: 'Voting period', ja: '投票期間' },
  notice: { ko: '유의 사항', en: 'Please note', ja: 'ご注意' },
  picks: { ko: '나의 픽', en: 'My picks', ja: 'マイピック' },
  missions: { ko: '젤보리아 미션', en: 'Zelvoria Mission' },
  missionsMore: { ko: '미션을 완료하고 나만의 스타를 응원하세요', en: 'Complete missions and cheer for your star' },
  missionsLink: { ko: '미션 완료하고|보상 받으러 가기', en: 'Complete missions,|earn rewards', ja: 'ミッションを達成して|報酬をもらおう' },
  magazineLink: { ko: '무대 뒤의 이야기,|매거진 보러 가기', en: 'Stories from backstage:|read the magazine', ja: '舞台裏のストーリー|マガジンを読む' },
};

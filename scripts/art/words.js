import { readFileSync } from 'node:fs';

/** The font that has a language's own way of writing each character. */
export const fonts = {
  en: 'Noto Sans CJK KR',
  kr: 'Noto Sans CJK KR',
  ko: 'Noto Sans CJK KR',
  ja: 'Noto Sans CJK JP',
  zh: 'Noto Sans CJK TC',
  es: 'Noto Sans CJK KR',
};

const textsOf = (language) =>
  JSON.parse(readFileSync(new URL(`../../src/assets/i18n/${language === 'kr' ? 'ko' : language}.json`, import.meta.url), 'utf8'));

/** What the walkthrough says, in the app's own words: on each of its five pages a title and a sentence, each on two lines. */
export const walkthrough = Object.fromEntries(
  ['en', 'kr', 'ja', 'zh', 'es'].map((language) => {
    const texts = textsOf(language);
    return [language, [1, 2, 3, 4, 5].map((page) => texts[`Intro_${page}`].split('\n\n'))];
  }),
);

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

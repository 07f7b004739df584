/** Whoever comes from elsewhere reads English. */
const languages: Record<string, 'ko' | 'ja' | 'zh' | 'es' | undefined> = { KR: 'ko', JP: 'ja', TW: 'zh', MX: 'es', ES: 'es' };

type Words = Record<'ko' | 'en' | 'ja' | 'zh' | 'es', string>;
export const inTheirLanguage = (country: string, words: Words) => words[languages[country] ?? 'en'];

/** What the team tells everybody, by the kind of notification. */
export const messages: { kind: number; days: number; words: Words }[] = [
  {
    kind: 100, days: 2.2,
    words: {
      ko: "'우리 동네 무대'에 올라온 골목과 옥상을 이번 주 홈에 걸었어요.\n여러분의 무대는 어디인가요?",
      en: 'Alleys and rooftops from “My Street, My Stage” are on the home page this week.\nWhere is your stage?',
      ja: '「My Street, My Stage」の路地と屋上を、今週のホームに並べました。\nあなたの舞台はどこですか？',
      zh: '「My Street, My Stage」的巷弄和屋頂，這週登上首頁了。\n你的舞台在哪裡？',
      es: 'Los callejones y azoteas de «My Street, My Stage» están esta semana en la portada.\n¿Dónde está tu escenario?',
    },
  },
  {
    kind: 101, days: 9,
    words: {
      ko: '내일 새벽 4시부터 30분 동안 점검이 있어요. 그동안 몸을 풀어 두세요.',
      en: 'We are doing maintenance tomorrow at 4 a.m. (Seoul) for half an hour. A good time to warm up.',
      ja: '明日の午前4時（ソウル時間）から30分間、メンテナンスを行います。その間にストレッチをどうぞ。',
      zh: '明天凌晨四點（首爾時間）起維護三十分鐘，正好可以暖身。',
      es: 'Mañana a las 4:00 (Seúl) haremos mantenimiento durante media hora. Buen momento para calentar.',
    },
  },
  {
    kind: 104, days: 17,
    words: {
      ko: '젤보리아와 기업 회원은 오디션 비용이나 비밀번호를 묻지 않아요.\n그런 메시지를 받으면 바로 신고해 주세요.',
      en: 'Neither Zelvoria nor its agencies ask for audition fees or passwords.\nPlease report any message that does.',
      ja: 'Zelvoriaや企業がオーディション費用やパスワードを尋ねることはありません。\nそのようなメッセージが届いたら、すぐに通報してください。',
      zh: 'Zelvoria 和企業會員不會向你索取試鏡費用或密碼。\n收到這類訊息，請立刻檢舉。',
      es: 'Ni Zelvoria ni las agencias piden dinero o contraseñas por una audición.\nDenuncia cualquier mensaje que lo haga.',
    },
  },
  {
    kind: 74, days: 8.9,
    words: {
      ko: '점검 때문에 놓친 출석 보상', en: 'The check-in you missed during maintenance', ja: 'メンテナンスで受け取れなかったチェックイン報酬',
      zh: '因維護而錯過的簽到獎勵', es: 'El registro que perdiste por el mantenimiento',
    },
  },
];

/** What comes with the star pieces with which the team greets performers. */
export const greeting: Words = {
  ko: '8초의 무대와 함께해요', en: 'Join us for Eight Seconds on Stage', ja: '8秒のステージ、一緒にどうぞ', zh: '一起來八秒的舞台吧', es: 'Ocho segundos de escenario te esperan',
};

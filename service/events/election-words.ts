/** The languages of elections, by how the names of their fields end. */
const languages = { '': 'ko-KR', _en: 'en-US', _jp: 'ja-JP' } as const;
type Ending = keyof typeof languages;

type Leading = { name: string; name_en: string; votes: number };
type Period = { startdate: string; enddate: string };

/** What the service itself says about an election, in each of its languages: `inWords('datestring', period(election))`. */
export const inWords = (field: string, write: (ending: Ending) => string) =>
  Object.fromEntries((Object.keys(languages) as Ending[]).map((ending) => [field + ending, write(ending)]));

/** Seoul's clock is read as it stands. */
const onClock = (time: string) => new Date(`${time.replace(' ', 'T')}Z`);

export const period = ({ startdate, enddate }: Period) => (ending: Ending) => {
  const { format } = new Intl.DateTimeFormat(languages[ending], {
    month: 'short', day: 'numeric', weekday: 'short', hour: '2-digit', minute: '2-digit', hourCycle: 'h23', timeZone: 'UTC',
  });
  return [startdate, enddate].map((time) => format(onClock(time))).join(ending === '_en' ? ' – ' : ' ~ ');
};

const nameIn = ({ name, name_en }: Leading, ending: Ending) => (ending ? name_en : name);

/** Who is ahead now, or who has won. */
export const leaders = (leading: Leading[], over: boolean) => (ending: Ending) => {
  const names = leading.map((one) => nameIn(one, ending)).join(', ');
  const words = over
    ? { '': `결과: ${names}`, _en: `Result: ${names}`, _jp: `結果: ${names}` }
    : { '': `지금 1위 ${names}`, _en: `In the lead: ${names}`, _jp: `現在1位: ${names}` };
  return names && words[ending];
};

export const ranking = (leading: Leading[]) => (ending: Ending) => {
  const title = { '': '지금 순위', _en: 'Right now', _jp: '現在の順位' }[ending];
  const lines = leading.slice(0, 5).map((one, k) => {
    const name = nameIn(one, ending);
    return { '': `${k + 1}위 ${name} ${one.votes}표`, _en: `${k + 1}. ${name}: ${one.votes} votes`, _jp: `${k + 1}位 ${name} ${one.votes}票` }[ending];
  });
  return lines.length ? [title, ...lines].join('\n') : '';
};

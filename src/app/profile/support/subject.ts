import { type Report, reported } from '@app/core/param/records/settings';

type Data = NonNullable<Report['data']>;

/** What can be reported: where the back end's number and the name of each stand, and what the team calls them. */
const subjects: Record<number, { id: keyof Data; name: keyof Data; labels: [id: string, name: string] }> = {
  [reported.user]: { id: 'acctid', name: 'nicknm', labels: ['유저 IDX', '닉네임ID'] },
  [reported.agency]: { id: 'acctid', name: 'name', labels: ['기업 IDX', '기업명'] },
  [reported.audition]: { id: 'idx', name: 'title', labels: ['오디션 IDX', '오디션명'] },
  [reported.story]: { id: 'idx', name: 'nicknm', labels: ['커뮤니티 IDX', '작성자'] },
  [reported.entry]: { id: 'idx', name: 'nicknm', labels: ['챌린지 IDX', '작성자'] },
  [reported.talkPartner]: { id: 'toid', name: 'nicknm', labels: ['채팅 - 유저/비즈니스 IDX', '닉네임/명'] },
  [reported.host]: { id: 'acctid', name: 'name', labels: ['호스트 IDX', '호스트명'] },
  [reported.comment]: { id: 'acctid', name: 'nicknm', labels: ['댓글 IDX', '댓글작성자'] },
};

/** Whom or what a report is about, and the one text in which the team reads all of it. */
export const subjectOf = ({ tagtype, data = {} }: Report) => {
  const subject = subjects[tagtype];
  const tagid = Number(subject && data[subject.id]) || 0;
  const tagname = String((subject && data[subject.name]) ?? '');
  const asTold = (reason: number, text: string) => {
    if (!subject) return text;
    const [id, name] = subject.labels;
    const about = [`[${id}]: ${tagid}`, `[${name}]: ${tagname}`, ...(tagtype === reported.comment ? [`[댓글내용]: ${data.comment ?? ''}`] : [])];
    return [...about, `[신고사유]: ${reason}`, `[신고내용]: ${text}`].join('   ');
  };
  return { tagtype: tagtype === reported.nothing ? 0 : tagtype, tagid, tagname, asTold };
};

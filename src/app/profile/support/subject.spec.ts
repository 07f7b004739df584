import { noReport, reported } from '@app/core/param/records/settings';
import { subjectOf } from './subject';

it('tells the team whom a report is about, in their words', () => {
  const comment = { tagtype: reported.comment, data: { idx: 5, acctid: 7, nicknm: '유키', comment: '욕설' } };
  expect(subjectOf(comment).asTold(5, '이 댓글은 지워 주세요')).toBe(
    '[댓글 IDX]: 7   [댓글작성자]: 유키   [댓글내용]: 욕설   [신고사유]: 5   [신고내용]: 이 댓글은 지워 주세요',
  );
  const audition = subjectOf({ tagtype: reported.audition, data: { idx: 12, acctid: 7, title: '공개 오디션' } });
  expect(audition).toMatchObject({ tagtype: reported.audition, tagid: 12, tagname: '공개 오디션' });
  expect(audition.asTold(0, 'text')).toBe('[오디션 IDX]: 12   [오디션명]: 공개 오디션   [신고사유]: 0   [신고내용]: text');
});

it('passes on the words alone where there is no subject', () => {
  expect(subjectOf(noReport)).toMatchObject({ tagtype: 0, tagid: 0, tagname: '' });
  expect(subjectOf({ tagtype: 10 }).tagtype).toBe(0);
  expect(subjectOf(noReport).asTold(2, 'words')).toBe('words');
});

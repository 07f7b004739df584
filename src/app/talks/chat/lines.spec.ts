import type { Said } from '@app/core/talk/conversation';
import { led, linesOf } from './lines';

const noon = new Date(2027, 2, 10, 12).getTime();
const minute = 60_000;
const said = (acctid: number, after: number, more: Partial<Said> = {}): Said => ({
  id: `${after}`, acctid, msg: 'Hello', photo: '', timestamp: noon + after * minute, ...more,
});
const isMine = ({ acctid }: Said) => acctid === 7;

it('puts the day above its messages, a face beside the first of several, and the time beside the last of a minute', () => {
  const talk = [said(8, 0), said(8, 0.5), said(8, 2), said(7, 2.1), said(7, 720), said(7, 721)];
  const marks = (areAll: boolean) =>
    linesOf(talk, isMine, areAll).map(({ opensDay, isFirst, isLast }) => (opensDay ? 'day ' : '') + (isFirst ? 'face ' : '') + (isLast ? 'time' : ''));
  expect(marks(true)).toEqual(['day face ', 'time', 'time', 'face time', 'day face time', 'time']);
  // Older messages of the same day may still come.
  expect(marks(false)[0]).toBe('face ');
});

it('leaves out what has nothing to show, such as a photo of another media host', () => {
  const talk = [said(8, 0, { msg: '' }), said(8, 1, { msg: '(Photo)' }), said(8, 2, { msg: '(Photo)', photo: 'a.jpg' }), said(8, 3, { msg: '', hide_opt: 1 })];
  expect(linesOf(talk, isMine, true).map(({ said }) => said.id)).toEqual(['2', '3']);
});

it('knows the line that leads a text by the first wide space', () => {
  expect([led('Rehearsal\u3000At two.\u3000Bring water.'), led('At two.')]).toEqual([
    { lead: 'Rehearsal', body: 'At two.\u3000Bring water.' }, { body: 'At two.' },
  ]);
});

import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [yeoul, kumo, haneul, doyun, byeolbam] = ['yeoul', 'kumo', 'haneul', 'doyun', 'byeolbam'].map(idOf);

it('keeps an audition open until midnight in Seoul', async () => {
  const start = new Date('2027-03-10T03:00:00Z');
  let now = start;
  const { send } = client({ now: () => now });
  const open = async () => (await send('send_audition_type_list', '1', 0)).some(({ enddate }) => enddate === '2027-03-11');
  now = new Date('2027-03-11T14:59:59Z');
  expect(await open()).toBe(true);
  now = new Date('2027-03-11T15:00:00Z');
  expect(await open()).toBe(false);
});

const notice = {
  acctid: yeoul, title: 'Voices wanted', genre: 0, photo: 'a.jpg', content: 'Sing', comment: 'For all', enddate: '2027-04-01',
  guide1: 'None', guide2: 'Come', mission1: '', mission2: 'Two photos', mission3: '',
};
const application = { acctid: haneul, nicknm: 'haneul', mission1: '', mission2: 'a.jpg,b.jpg', mission3: '', phone: '8210', height: 166 };

it('posts an audition once it is approved, takes one application of each, and shows it to the agency only', async () => {
  const said: string[] = [];
  const now = () => new Date('2027-03-10T03:00:00Z');
  const { send, service } = client({ now, reviewAfter: 0, say: (line) => said.push(line) });
  const pushed = vi.spyOn(service, 'push').mockReturnValue();
  expect((await send('send_audition_create', { ...notice, acctid: haneul })).result).toBe(403);
  for (const enddate of ['2027-03-09', 'soon']) expect((await send('send_audition_create', { ...notice, enddate })).result).toBe(400);
  const idx = Number((await send('send_audition_create', notice))['idx']);
  const join = async (changes = {}) => (await send('send_audition_join', { idx, ...application, ...changes })).result;
  expect((await send('send_audition_modify', { idx, acctid: yeoul, enddate: '2027-03-09' })).result).toBe(400);
  const found = async (viewer: number) => (await send('send_audition_info', idx, viewer, '')).result;
  const ask = { idx, acctid: haneul, nicknm: 'haneul', comment: 'When?', hideflg: 1, toacctid: 0, toidx: 0 };
  expect([await found(haneul), await found(yeoul), (await send('send_qna_create', ask)).result, await join()]).toEqual([404, 200, 404, 404]);
  const seenBy = async (viewer: number) =>
    (await send(viewer === yeoul ? 'send_audition_active_list' : 'send_audition_biz_list', yeoul))
      .some((one) => one.idx === idx);
  await vi.waitFor(() => expect(said.at(-1)).toContain('is approved'));
  expect(pushed.mock.lastCall?.[1]).toMatchObject({ type: 'audition', id: idx });
  expect((await send('send_notice_tab_list', yeoul)).lists[0]).toMatchObject({ tagtype: 100, readflg: 1 });
  expect(await seenBy(yeoul)).toBe(true);

  expect([await join({ mission2: '' }), await join({ acctid: byeolbam }), await join(), await join()]).toEqual([400, 403, 200, 409]);
  expect(await send('send_audition_member_list', idx, yeoul)).toMatchObject([{ acctid: haneul, nicknm: 'haneul.moves' }]);
  expect(await send('send_audition_member_info', idx, yeoul, haneul)).toMatchObject({ phone: '8210', mission2: 'a.jpg,b.jpg', realnm: '김하늘' });
  for (const someone of [kumo, doyun]) {
    await expect(send('send_audition_member_info', idx, someone, haneul)).rejects.toThrow('403');
    expect((await send('send_audition_close', idx, someone)).result).toBe(404);
  }

  expect((await send('send_audition_close', idx, yeoul)).result).toBe(200);
  expect([await seenBy(yeoul), await join({ acctid: doyun })]).toEqual([false, 404]);
  expect((await send('send_audition_delete', idx, yeoul)).result).toBe(200);
  expect((await send('send_audition_info', idx, haneul, 'usr')).result).toBe(404);
  expect((await send('send_notice_tab_list', haneul)).lists[0]).toMatchObject({ tagtype: 25, tagid: idx });
});

it('gives private questions and every answer to those whom they concern, and blanks them for others', async () => {
  const { send } = client();
  const ask = { idx: 1, acctid: haneul, nicknm: 'haneul', comment: 'Between us?', hideflg: 2, toacctid: 0, toidx: 0 };
  const question = Number((await send('send_qna_create', ask))['idx']);
  const answer = { ...ask, acctid: yeoul, comment: 'Yes', toidx: question };
  expect((await send('send_qna_create', { ...answer, acctid: kumo })).result).toBe(404);
  expect((await send('send_qna_create', { ...answer, hideflg: 1 })).result).toBe(200);
  // An answer would make no sense without its question.
  await send('send_acct_block', yeoul, haneul, 'usr', 'A');
  const readBy = async (viewer: number) =>
    (await send('send_qna_list', 1, viewer)).slice(-2).map(({ comment }) => comment);
  const both = ['Between us?', 'Yes'];
  expect([await readBy(haneul), await readBy(yeoul), await readBy(doyun), await readBy(kumo), await readBy(0)]).toEqual([
    both, both, ['', ''], ['', ''], ['', ''],
  ]);
  expect((await send('send_qna_delete', question, haneul)).result).toBe(200);
  expect((await send('send_qna_create', answer)).result).toBe(336);
  expect(await readBy(yeoul)).not.toContain('Yes');
});

import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, doyun, agency] = [idOf('haneul'), idOf('doyun'), idOf('yeoul')];
let today = new Date('2026-05-10T14:30:00Z');
const { send, service } = client({ now: () => today });

const balanceOf = async (acctid: number) => (await send('send_login', acctid, 'usr', 0, 'en')).spamt;
const mails = async (acctid: number) => (await send('send_postbox_list', acctid, 0)).lists;
const ledger = async (acctid: number) => (await send('send_sp_history_list', acctid, 0)).lists;

it('rewards one check-in a day of Seoul, by mail', async () => {
  const before = await balanceOf(haneul);
  expect(await send('send_check_attendance', haneul, 0)).toMatchObject({ result: 200, attendcnt: 1 });
  expect(await send('send_check_attendance', haneul, -16)).not.toMatchObject({ result: 200 });
  expect(await send('send_login', haneul, 'usr', 0, 'en')).toMatchObject({ attendflg: 1, spamt: before });

  today = new Date('2026-05-10T15:00:00Z');
  expect(await send('send_check_attendance', haneul, 0)).toMatchObject({ result: 200, attendcnt: 2 });

  const [reward] = await mails(haneul);
  expect(reward).toMatchObject({ rewardtype: 5, itemcnt: 10 });
  expect(await send('send_postbox_recv', doyun, reward.idx)).not.toMatchObject({ result: 200 });
  expect(await send('send_postbox_recv', haneul, reward.idx)).toEqual({ result: 200, myspamt: before! + 10 });
  expect(await send('send_postbox_recv', haneul, reward.idx)).not.toMatchObject({ result: 200 });
});

it('moves a gift from one ledger to the other, once it is collected', async () => {
  const [giver, receiver] = [await balanceOf(doyun), await balanceOf(haneul)];
  const give = (to: number, amount: number) => send('send_sponsor', doyun, to, 'name', amount, 'For you');
  for (const [to, amount] of [[haneul, 49], [haneul, -50], [haneul, 50.5], [haneul, giver! + 1], [doyun, 50], [agency, 50]]) {
    expect(await give(to, amount)).not.toMatchObject({ result: 200 });
  }
  expect(await balanceOf(doyun)).toBe(giver);

  expect(await give(haneul, 100)).toEqual({ result: 200, myspamt: giver! - 100 });
  expect((await ledger(doyun))[0]).toMatchObject({ statecd: 'O', spdeltaamt: 100, targetid: haneul, targetnm: 'haneul.moves' });
  const [mail] = await mails(haneul);
  expect(mail).toMatchObject({ rewardtype: 2, sendernm: 'doyun_gtr', itemcnt: 100, msg: 'For you' });
  expect(await balanceOf(haneul)).toBe(receiver);

  await send('send_sponsor_msg', haneul, 'haneul.moves', doyun, 'doyun_gtr', 'Thank you!', '', mail.idx);
  expect(await send('send_postbox_recv', haneul, mail.idx)).toEqual({ result: 200, myspamt: receiver! + 100 });
  expect((await ledger(haneul))[0]).toMatchObject({ statecd: 'I', spdeltaamt: 100, targetid: doyun });

  expect((await mails(doyun))[0]).toMatchObject({ rewardtype: 6, senderid: haneul, itemcnt: 0 });
  const thread = (await send('send_sponsor_msg_list', doyun, haneul, 0)).lists;
  expect(thread.slice(-2)).toMatchObject([
    { acctid: doyun, msg: 'For you', toacctid: haneul },
    { acctid: haneul, msg: 'Thank you!', toidx: mail.idx },
  ]);
});

it('keeps every demo balance equal to its ledger', () => {
  const wrong = service.db.all`
    select a.acctid from member a left join spledger l on l.acctid = a.acctid group by a.acctid
    having a.spamt <> coalesce(sum(case statecd when 'I' then spdeltaamt else -spdeltaamt end), 0) or a.spamt < 0`;
  expect(wrong).toEqual([]);
});

it('counts no check-in whose reward could not be written', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(service.db, 'insert').mockImplementationOnce(() => {
    throw new Error('the disk is full');
  });
  await expect(send('send_check_attendance', doyun, 0)).rejects.toThrow('500');
  expect(await send('send_check_attendance', doyun, 0)).toMatchObject({ result: 200 });
  expect((await mails(doyun))[0]).toMatchObject({ rewardtype: 5 });
});

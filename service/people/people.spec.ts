import { client } from '../client';
import { idOf } from './demo/cast';

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);

it('tells phone number and real name to their owner and to agencies only', async () => {
  const { send } = client();
  const seenBy = async (viewer: number) => (await send('send_profile_extra_usr', viewer, haneul, 'biz'))['phone'];
  expect([await seenBy(haneul), await seenBy(yeoul), await seenBy(seoah), await seenBy(0)]).toEqual([
    expect.any(String),
    expect.any(String),
    undefined,
    undefined,
  ]);
});

it('tells how to reach an agency to itself only', async () => {
  const { sendAs } = client();
  const seenBy = async (viewer: number) => await sendAs(viewer, 'send_profile_account_biz', viewer, yeoul, 'biz');
  expect([(await seenBy(yeoul)).phone, (await seenBy(seoah)).phone, (await seenBy(seoah)).name]).toEqual([
    '0255500161', undefined, '여울 엔터테인먼트',
  ]);
});

it('believes the sign-in, not the phone, that an address has been verified', async () => {
  const { send, service } = client();
  const { db } = service;
  const tell = async () => (await send('send_verify_email', yeoul, 2)).result;
  db.run`update account set emailflg = 1 where acctid = ${yeoul}`;
  db.run`update sign_in set verified = 0`;
  const first = await tell();
  db.run`update sign_in set verified = 1`;
  expect([first, await tell()]).toEqual([404, 200]);
});

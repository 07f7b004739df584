import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, doyun, yeoul] = ['haneul', 'doyun', 'yeoul'].map(idOf);

it('lets people change their own highlights, and nobody else', async () => {
  const { send } = client();
  const highlight = { acctid: haneul, imgtype: 1, imgdata: 'a.jpg,b.jpg', imgtxt: 'First' };
  const idx = Number((await send('send_highlight_create', highlight))['idx']);
  const change = async (changes: object) => (await send('send_highlight_modify', changes)).result;
  expect([
    await change({ idx, acctid: haneul, imgtxt: '' }), await change({}), await change({ idx, acctid: doyun, imgtxt: 'Mine' }),
    await change({ idx, acctid: haneul, imgdata: '' }), (await send('send_notice_biz_create', { acctid: haneul, title: 'No' })).result,
  ]).toEqual([200, 200, 404, 400, 404]);
  const last = async () => (await send('send_highlight_list', haneul)).lists.at(-1);
  expect(await last()).toMatchObject({ idx, imgdata: 'a.jpg,b.jpg', imgtxt: '' });
  expect([(await send('send_highlight_delete', idx, doyun)).result, (await send('send_highlight_delete', idx, haneul)).result]).toEqual([
    404, 200,
  ]);
  expect((await last())?.idx).not.toBe(idx);
});

it('reviews a changed profile again, keeps names apart, and saves nothing that is refused', async () => {
  const { send } = client({ reviewAfter: 50 });
  const stateOf = async () => (await send('send_login', haneul, 'usr', 9, 'ko')).authflg;
  expect((await send('send_profile_modify_usr', { acctid: haneul, height: 167, career: '' })).result).toBe(200);
  expect(await stateOf()).toBe(2);
  await vi.waitFor(async () => expect(await stateOf()).toBe(3));
  expect(await send('send_profile_extra_usr', haneul, haneul, 'usr')).toMatchObject({ height: 167, career: '', job: '무용과 3학년' });

  const rename = async (nicknm: string) => (await send('send_profile_modify_usr_basic', { acctid: haneul, nicknm, comment: nicknm })).result;
  expect([await rename('doyun_gtr'), await rename('Haneul.Moves')]).toEqual([204, 200]);
  expect(await send('send_profile_account_usr', haneul, doyun)).toMatchObject({ nicknm: 'Haneul.Moves', comment: 'Haneul.Moves' });
  expect((await send('send_profile_modify_biz', { acctid: yeoul, name: 'KUMO Promotion' })).result).toBe(204);
});

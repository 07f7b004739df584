import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [maya, yeoul] = ['maya', 'yeoul'].map(idOf);
const day = 86_400_000;

it('counts what somebody has done since the campaign began, and rewards each level once', async () => {
  let now = new Date('2027-03-10T03:00:00Z');
  const { send, service: { db } } = client({ now: () => now });
  db.run`delete from liked where acctid = ${maya}`;
  db.run`delete from comment where acctid = ${maya}`;
  db.run`delete from postbox where acctid = ${maya}`;
  const progress = async () => {
    const { lists, state } = await send('send_instant_mission_list', maya);
    return [lists.map(({ progresscnt }) => progresscnt).join(), state?.join()];
  };
  const ask = async (rewardtype: number, artist = '12', who = maya) =>
    (await send('send_instant_mission_reward', who, 1, rewardtype, artist)).result;
  expect(await progress()).toEqual(['0,0,0,0,0', '0,0,0']);
  expect(await ask(4)).toBe(439);

  for (let k = 0; k < 3; k++) {
    await send('send_check_attendance', maya, 0);
    now = new Date(now.getTime() + day);
  }
  await send('send_magazine_comment_create', { idx: 1, acctid: maya, comment: 'Page fifty!', toidx: 0, toacctid: 0 });
  expect(await progress()).toEqual(['1,3,3,1,0', '0,0,0']);
  expect([await ask(4, '99'), await ask(4, '12', yeoul), await ask(4), await ask(4, '3'), await ask(5)]).toEqual([404, 404, 200, 371, 439]);
  expect((await progress())[1]).toBe('2,0,0');

  // The next campaign begins with nothing done and nothing asked for.
  now = new Date(now.getTime() + 30 * day);
  expect((await send('send_version_check', 1, 23)).instantmission).toEqual({});
});

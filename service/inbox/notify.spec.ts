import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, doyun, yuki] = ['haneul', 'doyun', 'yuki'].map(idOf);

it('tells the author of a like and a comment, and whoever is answered, once and without their own', async () => {
  const { send, service } = client();
  service.db.run`delete from notification`;
  const pushed = vi.spyOn(service, 'push').mockReturnValue();
  const { idx } = service.db.get<{ idx: number }>`select idx from story where acctid = ${haneul} and hidden = 1`!;
  for (const acctid of [doyun, doyun, haneul]) await send('send_post_like', { idx, acctid, type: 1 });
  const say = async (acctid: number, toidx = 0, toacctid = haneul) =>
    Number((await send('send_comment_create', { idx, acctid, comment: 'Hi', toidx, toacctid }))['idx']);
  const first = await say(doyun);
  await say(yuki, first, doyun);
  await say(yuki, 0, doyun);
  const told = (acctid: number) =>
    service.db.all<{ tagtype: number }>`select tagtype from notification where acctid = ${acctid} order by idx`.map((one) => one.tagtype);
  expect([told(haneul), told(doyun), told(yuki)]).toEqual([[10, 11, 11, 11], [12], []]);
  expect(pushed).toHaveBeenCalledTimes(4);
});

it('tells fans of what their star publishes, and nobody else', async () => {
  const { send, service: { db } } = client();
  db.run`delete from notification`;
  const { idx } = await send('send_post_create', { acctid: haneul, content: 'New steps', genre: '1' });
  const fans = db.all<{ acctid: number }>`select acctid from follow where targetid = ${haneul} order by acctid`;
  const told = db.all<{ acctid: number }>`select acctid from notification where tagtype = 13 and tagid = ${Number(idx)} order by acctid`;
  expect(told).toEqual(fans);
});

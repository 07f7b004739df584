import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [maya, yuki] = ['maya', 'yuki'].map(idOf);
const story = { acctid: maya, content: 'Tea?', photo: 'a1.jpg,b2.jpg', hashtag: 'tea , late', hidden: 1, votestr: 'Yes,No', enddate: '2027-03-20', genre: '1' };

it('changes what is sent, clears what is sent empty, and only for the author', async () => {
  const { send } = client();
  const idx = Number((await send('send_post_create', story))['idx']);
  const read = () => send('send_post_info', idx, maya);
  expect(await read()).toMatchObject({ ...story, hashtag: 'tea,late', posttype: 2, votenum: '0,0' });

  await send('send_post_modify', { idx, acctid: maya, photo: '', hidden: 2 });
  const changed = { ...story, hashtag: 'tea,late', photo: '', hidden: 2 };
  expect(await read()).toMatchObject(changed);
  expect(await send('send_post_modify', { idx, acctid: yuki, content: 'Mine' })).toEqual({ result: 404 });
  expect(await send('send_post_modify', {})).toEqual({ result: 200 });
  expect(await read()).toMatchObject(changed);
});

it('finds the stories of a tag, and those that mention a word which is no tag', async () => {
  const { send } = client();
  await send('send_post_create', { ...story, content: 'Camomile for Éva', hashtag: 'teatime' });
  await send('send_post_create', { ...story, content: 'No teatime without cake' });
  const found = async (word: string) =>
    (await send('send_post_hashtag_list', yuki, 0, word)).lists.map(({ content }) => content);
  expect(await found('teatime')).toEqual(['Camomile for Éva']);
  expect(await found('teatime with')).toEqual(['No teatime without cake']);
  expect(await found('camomile for Éva')).toEqual(['Camomile for Éva']);
});

it('shows a pinned story above the others and nowhere twice, the last pinned one first', async () => {
  const { send } = client();
  const ids = async (list: 'send_my_post_list' | 'send_my_post_fixed_list') => {
    const { lists } = list === 'send_my_post_list' ? await send(list, maya, 0) : await send(list, maya);
    return lists.map(({ idx }) => idx);
  };
  const [newest, next] = await ids('send_my_post_list');
  expect(await send('send_my_post_fixed', newest, yuki, 2)).toEqual({ result: 404 });
  await send('send_my_post_fixed', newest, maya, 2);
  await send('send_my_post_fixed', next, maya, 2);
  expect((await ids('send_my_post_fixed_list')).slice(0, 2)).toEqual([next, newest]);
  expect(await ids('send_my_post_list')).not.toContain(newest);
  await send('send_my_post_fixed', newest, maya, 1);
  expect((await ids('send_my_post_list'))[0]).toBe(newest);
});

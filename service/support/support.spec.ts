import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, maya] = ['haneul', 'maya'].map(idOf);

it('confirms reports and inquiries, and lets people leave for good', async () => {
  const { send, sendAs } = client();
  const report = { acctid: haneul, nicknm: 'haneul', tagtype: 4, tagid: 1, tagname: 'A story', comment: 'This is spam', image: '' };
  expect([(await send('send_report', report)).result, (await send('send_cs_report', { ...report, comment: ' ' })).result]).toEqual([200, 400]);
  const { lists } = await send('send_notice_tab_list', haneul);
  expect(lists[0]).toMatchObject({ tagtype: 103, readflg: 1 });

  const found = async () => (await send('send_account_search_usr', 1, maya, 0, 'haneul')).lists.length;
  expect(await found()).toBe(1);
  await expect(sendAs(maya, 'send_delete_account_usr', haneul, 'haneul')).rejects.toThrow('202');
  expect((await send('send_delete_account_usr', haneul, 'haneul')).result).toBe(200);
  expect(await found()).toBe(0);
  await expect(send('send_login', haneul, 'usr', 9, 'ko')).rejects.toThrow('342');
  await expect(send('send_postbox_list', haneul, 0)).rejects.toThrow('342');
});

it('takes whoever leaves out of their talks, and with the other one the talk itself', async () => {
  const { send, service: { documents } } = client();
  documents.merge('chats/a-b', { users: [haneul, maya] });
  documents.merge('chats/a-b/msgs/1', { acctid: haneul, msg: 'Bye' });
  await send('send_delete_account_usr', haneul, '');
  expect(documents.get('chats/a-b')).toEqual({ users: [maya] });
  await send('send_delete_account_usr', maya, '');
  expect([documents.get('chats/a-b'), documents.get('chats/a-b/msgs/1')]).toEqual([undefined, undefined]);
});

import { documentsContract, networkContract } from '@app/hosted/hosted.testing';
import { newPerson, openPhone } from './phones';

describe('documents of the hosted project', () => {
  const open = async () => openPhone(newPerson('ann'));
  documentsContract(open);
  networkContract(open);
});

it('come and go while a message stalls, which stands there once when it has been said again', async () => {
  const { documents, uid, acctid } = openPhone(newPerson('ann'));
  const first = { users: [acctid, 8], uids: [uid, 'ben'], nicknm_pair: { [acctid]: 'Ann', 8: 'Ben' }, image_pair: {} };
  const messages = [{ id: '1', data: { acctid, nicknm: 'Ann', msg: 'Hello', image: '', photo: '' } }];
  const say = () => documents.say({ talk: `chats/${uid}-ben`, first, messages }, Date.now());

  const { fetch } = globalThis;
  let again: Promise<number[]> | undefined;
  const line = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (String(address).includes(':commit')) {
      line.mockRestore();
      again = documents.merge(`users/${uid}`, { uid }).then(say);
      await again;
    }
    return fetch(address, options);
  });
  const places = await say();
  expect(await again).toEqual(places);
  expect(await documents.fetch({ collection: `chats/${uid}-ben/msgs` })).toHaveLength(1);
});

it('leave nothing on the phone after the sign-out', async () => {
  const ann = newPerson('ann');
  const { documents, network } = openPhone(ann);
  const record = `users/${ann.uid}`;
  await documents.merge(record, { uid: ann.uid });
  await documents.forget();
  const late = documents.get(record);
  await network(false);
  await expect(late).rejects.toThrow('offline');
});

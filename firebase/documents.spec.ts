import { documentsContract, networkContract } from '@app/hosted/hosted.testing';
import { newPerson, openPhone } from './phones';

describe('documents of the hosted project', () => {
  const open = async () => openPhone(newPerson('ann'));
  documentsContract(open);
  networkContract(open);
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

import { rightsContract } from '@app/hosted/rights.testing';
import { newPerson, openPhone } from './phones';

rightsContract(async () => {
  const [ann, ben, eve] = ['ann', 'ben', 'eve'].map((name) => openPhone(newPerson(name)));
  return { ann, ben, eve, newcomer: openPhone({ uid: newPerson('new').uid }), guest: openPhone() };
});

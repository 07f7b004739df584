import type { User } from '@app/core/user';
import { Application } from './application';

const yuki = { acctid: 7, genre: '0,4', phone: '8190', job: 'Student', height: '', weight: 50, realnm: 'Yuki', military: 1 } as unknown as User;

it('carries the profile as it is, and what the performer changed for this application', () => {
  const application = new Application();
  const before = application.profile(yuki);
  expect(before).toMatchObject({ genre: '0,4', phone: '8190', job: 'Student', height: 0, military: '1', career: '' });
  expect(before).not.toHaveProperty('realnm');

  application.change(yuki);
  expect(application.profile(yuki)).toEqual(before);
  application.changes().Job?.value.set('Dancer');
  application.changes().Height?.value.set('171');
  application.changes().Weight?.value.set('5o');
  expect(application.profile(yuki)).toEqual({ ...before, job: 'Dancer', height: 171 });

  // The profile has been written anew before the application is sent.
  application.change({ ...yuki, job: 'Singer', career: 'A first role' } as User);
  expect(application.profile(yuki)).toEqual({ ...before, job: 'Dancer', height: 171, career: 'A first role' });
});

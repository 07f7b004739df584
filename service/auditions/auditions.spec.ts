import { client } from '../client';

it('keeps an audition open until midnight in Seoul', async () => {
  const start = new Date('2027-03-10T03:00:00Z');
  let now = start;
  const { send } = client({ now: () => now });
  const open = async () => (await send('send_audition_type_list', '1', 0)).some((row) => row[5] === '2027-03-11');
  now = new Date('2027-03-11T14:59:59Z');
  expect(await open()).toBe(true);
  now = new Date('2027-03-11T15:00:00Z');
  expect(await open()).toBe(false);
});

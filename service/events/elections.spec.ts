import { CandidateRow } from '@app/core/api/rows';
import { client } from '../client';
import { idOf } from '../people/demo/cast';

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);
const day = 86_400_000;

const setUp = async () => {
  const clock = { now: new Date('2027-03-10T03:00:00Z') };
  const said: string[] = [];
  const service = client({ now: () => clock.now, say: (line) => said.push(line) });
  const { send, sendAs } = service;
  const all = async () => (await send('send_election_list', 0)).lists!;
  const [{ idx }] = await all();
  const candidates = async () => CandidateRow.fromJson((await send('send_election_info', 0, idx)).candidate_list!).lists;
  const picks = (await candidates()).filter(({ aliveflg }) => aliveflg === 1).slice(3, 10).map((one) => one.idx);

  const ask = (acctid: number, phone: string, uuid: string, election = idx) => send('send_vote_request', acctid, election, uuid, phone);
  const prove = async (acctid: number, phone: string) => {
    await sendAs(acctid, 'send_req_phone_twilio', '', 'KR', phone);
    await sendAs(acctid, 'send_verify_phone_twilio', { uid: '', phone, pincode: /\d{6}$/.exec(said.at(-1)!)![0] });
  };
  const cast = (acctid: number, phone: string, uuid: string, token = '', chosen = picks.join()) =>
    send('send_vote_confirm', acctid, idx, uuid, phone, 'device', token, chosen, 'email');
  return { ...service, clock, all, idx, candidates, picks, ask, prove, cast };
};

it('takes one vote of each person, phone and device, from a proven phone, and shows what it has changed', async () => {
  const { send, idx, picks, candidates, ask, prove, cast } = await setUp();
  const out = (await candidates()).find(({ aliveflg }) => aliveflg !== 1)!.idx;
  const phone = '+821055512345';
  const { token, phoneflg } = await ask(haneul, phone, 'mine');
  expect(phoneflg).toBe(1);
  expect((await cast(haneul, phone, 'mine', token)).result).toBe(400);
  await prove(haneul, phone);
  const refused = [
    await cast(haneul, phone, 'mine', 'made up'),
    await cast(haneul, '+821055512346', 'mine', token),
    await cast(haneul, phone, 'mine', token, picks.slice(1).join()),
    await cast(haneul, phone, 'mine', token, [...picks.slice(1), picks[1]].join()),
    await cast(haneul, phone, 'mine', token, [...picks.slice(1), out].join()),
  ];
  expect(refused.map(({ result }) => result)).toEqual([400, 400, 400, 400, 400]);

  const before = await send('send_election_info', haneul, idx);
  expect(before.vote_cast).toBeUndefined();
  const counted = await cast(haneul, phone, 'mine', token);
  expect(counted).toEqual({ result: 200, vote_cast: picks.join(), votedate: '2027-03-10 12:00:00' });
  expect(await send('send_election_info', haneul, idx)).toMatchObject({ vote_cast: picks.join(), votedate: counted.votedate });
  expect((await send('send_election_info', seoah, idx)).vote_cast).toBeUndefined();

  const again = [
    await cast(haneul, phone, 'mine', token),
    await ask(haneul, '+821055500000', 'another'),
    // The same number as people type it at home.
    await ask(seoah, '+8201055512345', 'another'),
    await ask(seoah, '+821055500000', 'mine'),
    await ask(yeoul, '+821055500000', 'another'),
    await ask(seoah, '+821055500000', 'another'),
  ];
  expect(again.map(({ result }) => result)).toEqual([373, 373, 374, 374, 400, 200]);
});

it('has one election that is on, one to come and one that is over; the votes move', async () => {
  const { all, ask, clock, send, idx } = await setUp();
  const shown = await all();
  expect(shown.map(({ voteflg }) => voteflg)).toEqual([1, 2, 3]);
  expect(shown[0].datestring_en).toMatch(/^Mon, Mar 1, 12:00 – Mon, Mar 22, 12:00\nIn the lead: \w+$/);
  expect(shown[2].datestring.split('\n')[1]).toMatch(/^결과: (\S+, ){4}\S+$/);
  for (const other of shown.slice(1)) expect((await ask(seoah, '+821055500000', 'x', other.idx)).result).toBe(372);

  const { content3 } = await send('send_election_info', 0, idx);
  clock.now = new Date(clock.now.getTime() + 2 * day);
  expect((await send('send_election_info', 0, idx)).content3).not.toBe(content3);
  clock.now = new Date(clock.now.getTime() + 12 * day);
  expect((await all()).map(({ voteflg }) => voteflg)).toEqual([2, 3, 3]);
});

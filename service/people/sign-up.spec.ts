import { client } from '../client';
import { addSignIn } from '../hosted/sign-in';

let time = Date.parse('2026-03-02T12:00:00+09:00');
const said: string[] = [];
const { send, service } = client({ now: () => new Date(time), say: (line) => said.push(line) });
const hour = 3_600_000;

let people = 0;
/** A form that would be accepted, from someone new on a device of their own. */
const form = (changes: object = {}) => {
  const uid = `person${++people}`;
  addSignIn(service.db, { uid, provider: 'google', name: '', email: `${uid}@example.com` });
  return {
    masterid: uid, uuid: `device of ${uid}`, email: `${uid}@example.com`, nicknm: uid, avatar: 'face.jpg', birth: 2001,
    country: 'na', authtype: 3, platform: 1, sex: '0', accttype: 'usr', genre: 'na', look: 'na', friend: '', ...changes,
  };
};
const company = (changes: object = {}) => {
  const { masterid, uuid, email } = form();
  const profile = { name: `Stage ${masterid}`, photo: 'emblem.jpg', regnum: `00${people}0000000`, ceo: 'Kim', phone: '0212345678' };
  return { masterid, uuid, email, ...profile, address: 'Seoul', authtype: 2, platform: 1, accttype: 'biz', ...changes };
};

it('says why an account cannot be made, from what it knows', async () => {
  const first = form({ nicknm: 'Mina.K' });
  expect(await send('send_signup_usr', first)).toMatchObject({ result: 200 });
  const agency = company();
  expect(await send('send_signup_biz', agency)).toMatchObject({ result: 200 });
  const results = [
    await send('send_signup_usr', form({ nicknm: 'mina.k' })),
    await send('send_signup_usr', form({ nicknm: 'zelvoria_team' })),
    await send('send_signup_usr', form({ uuid: first.uuid })),
    await send('send_signup_host', company({ name: agency.name })),
    await send('send_signup_host', company({ regnum: agency.regnum })),
    await send('send_signup_usr', { ...form(), masterid: '' }),
  ];
  expect(results.map(({ result }) => result)).toEqual([204, 204, 217, 204, 340, 404]);
  time += 25 * hour;
  expect(await send('send_signup_usr', form({ uuid: first.uuid }))).toMatchObject({ result: 200 });
});

it('lets someone who left come back after two weeks', async () => {
  const one = form();
  await send('send_signup_usr', one);
  service.db.run`update account set leftdate = '2026-03-03 13:00:00' where masterid = ${one.masterid}`;
  time = Date.parse('2026-03-17T12:00:00+09:00');
  expect(await send('send_signup_usr', one)).toMatchObject({ result: 218 });
  time += 2 * hour;
  expect(await send('send_signup_usr', one)).toMatchObject({ result: 200 });
});

it('answers a repeated sign-up with the account that it made', async () => {
  const one = form();
  const { acctid } = (await send('send_signup_usr', one)) as { acctid: number };
  expect(await send('send_signup_usr', one)).toEqual({ result: 200, acctid });
  expect(await send('send_check_firebase_uid', one.masterid)).toMatchObject({ flag: 1, accttype: 'usr', acctid });
});

describe('a phone', () => {
  const phone = '+8201012345678';
  const lastCode = () => /\d{6}$/.exec(said.at(-1)!)![0];
  const check = async (uid: string, pincode: string) => (await send('send_verify_phone_twilio', { uid, phone, pincode })).result;

  it('is proven by the code that was sent to it, within five tries and minutes', async () => {
    const { masterid: uid } = form();
    await send('send_req_phone_twilio', uid, 'KR', phone);
    expect(said.at(-1)).toContain('+821012345678:');
    const wrong = lastCode() === '000000' ? '000001' : '000000';
    for (let k = 0; k < 5; k++) expect(await check(uid, wrong)).toBe(400);
    expect(await check(uid, lastCode())).toBe(400);

    await send('send_req_phone_twilio', uid, 'KR', phone);
    time += hour / 10;
    expect(await check(uid, lastCode())).toBe(400);

    await send('send_req_phone_twilio', uid, 'KR', phone);
    expect(await check(uid, lastCode())).toBe(200);
    expect(await check(uid, lastCode())).toBe(400);
  });

  it('gets no more than five messages an hour', async () => {
    const { masterid } = form();
    const ask = () => send('send_req_phone_twilio', masterid, 'KR', phone);
    for (let k = 0; k < 5; k++) await ask();
    await expect(ask()).rejects.toThrow('429');
    time += hour;
    await ask();
  });
});

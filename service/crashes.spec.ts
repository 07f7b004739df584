import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { Db } from './base/database';
import { client } from './client';
import { ticket } from './hosted/sign-in';
import { idOf } from './people/demo/cast';

/*
 * A process that is killed leaves what another reader of its database sees at that moment. After each single write that
 * has to be all of what belongs together, or nothing of it.
 */
const data = fs.mkdtempSync(path.join(os.tmpdir(), 'crashes-'));
vi.useFakeTimers({ toFake: ['setTimeout'] });
const { ask, send, service } = client({ data });
const { db } = service;
const left = Db.open(path.join(data, 'zelvoria.db'));
// Their phones sign in first.
beforeAll(() => Promise.all([haneul, yeoul].map((one) => send('send_notice_tab_list', one))));
afterAll(() => {
  left.close();
  db.close();
  fs.rmSync(data, { recursive: true });
});

const tables = left.all<{ name: string }>`select name from sqlite_master where type = 'table' and name not like 'sqlite%'`;
const state = () => JSON.stringify(tables.map(({ name }) => left.all([`select * from ${name}`] as unknown as TemplateStringsArray)));

const [haneul, seoah, yeoul] = ['haneul', 'seoah', 'yeoul'].map(idOf);
const [mine, hers] = [haneul, yeoul].map((one) => db.get<{ uid: string }>`select masterid as uid from account where acctid = ${one}`!.uid);
const session = ticket(service, 'session', mine);
const audition = {
  acctid: yeoul, title: 'Voices wanted', genre: 0, photo: 'a.jpg', content: 'Sing', comment: 'For all', enddate: '2099-04-01',
  guide1: 'None', guide2: 'Come', mission1: '', mission2: '', mission3: '',
};
const said = { acctid: haneul, nicknm: '', comment: 'When?', toacctid: 0, toidx: 0 };
const story = db.get<{ idx: number }>`select idx from story where acctid = ${seoah} and hidden = 1`!.idx;
const message = { acctid: haneul, nicknm: 'haneul', msg: 'Hello', image: '', photo: '', timestamp: Date.now() };

it.each<[what: string, act: () => unknown]>([
  ['an audition and its review', () => send('send_audition_create', audition)],
  ['its approval, and what its agency hears of it', () => vi.runAllTimers()],
  ['a profile and its review', () => send('send_profile_modify_usr', { acctid: haneul, height: 166 })],
  ['a question, and what the agency hears of it', () => send('send_qna_create', { ...said, idx: 1 })],
  ['a comment, and what its author hears of it', () => send('send_comment_create', { ...said, idx: story })],
  ['a like, and what its author hears of it', () => send('send_post_like', { idx: story, acctid: haneul, type: 1 })],
  ['a gift', () => send('send_sponsor', haneul, seoah, '', 50, '')],
  ['a message and its talk', () => ask('/service/hosted/documents/merge', { path: `chats/${mine}-${hers}/msgs/2`, fields: message }, session)],
])('leaves %s whole', async (_, act) => {
  const states = [state()];
  const writes = (['run', 'insertAll', 'update', 'delete'] as const).map((name) => {
    const write = db[name].bind(db) as (...values: unknown[]) => never;
    return vi.spyOn(db, name).mockImplementation((...values: unknown[]) => {
      const answer = write(...values);
      states.push(state());
      return answer;
    });
  });
  await act();
  states.push(state());
  writes.forEach((write) => write.mockRestore());
  expect(states.length).toBeGreaterThan(3);
  expect(new Set(states).size).toBe(2);
});

import { commands } from './commands';
import * as ListRecords from './rows';

describe('commands', () => {
  it('send their fields in the order of the back end, whatever the order of the method', () => {
    expect(Object.entries(commands.send_post_delete.data([7, 3]))).toEqual([['acctid', 3], ['idx', 7]]);
    expect(commands.send_recommend_clgpost_list2.data([120, 15, 3])).toEqual({ acctid: 3, page: 15, seed: 120 });
  });

  it('send a name as text, a form as it is, and an empty record without fields', () => {
    expect(commands.send_check_nicknm.data([1004 as never, 'usr'])).toEqual({ nicknm: '1004', accttype: 'usr' });
    expect(commands.send_notice_list.data([])).toEqual({});
    const form = { idx: 4, imgtxt: 'Mina' };
    expect(commands.send_highlight_modify.data([form])).toBe(form);
  });

  it('know the fields of their forms', () => {
    const form = { acctid: 3, imgtype: 1, imgdata: 'a.jpg' };
    const sent = [
      // @ts-expect-error: it needs its text
      commands.send_highlight_create.data([form]),
      // @ts-expect-error: it has no title
      commands.send_highlight_create.data([{ ...form, imgtxt: '', title: '' }]),
    ];
    expect(sent).toHaveLength(2);
  });
});

it('read replies without their gaps', () => {
  const [mina] = commands.send_post_like_list.read({ result: 200, lists: [[1, null]] }).lists;
  expect(mina).toEqual({ acctid: 1, nicknm: '', avatar: '' });
  expect(commands.send_recommend_clgpost_list.read({ lists: null, titles: [[null, 'New']] })).toEqual({ lists: [], titles: [[undefined, 'New']] });
  expect(commands.send_post_genre_list.read({ result: 200 })).toEqual({ result: 200, lists: [] });
  const mission = { maxcount: null, goalcount: [1, null] };
  expect(commands.send_version_check.read({ result: 200, ui: null, instantmission: mission })).toEqual({
    result: 200,
    instantmission: { goalcount: [1, undefined] },
  });
});

it.each([
  ['an empty answer', 'send_my_post_fixed', [undefined, null, {}], 'unreadable'],
  ['an empty answer in place of lists', 'send_post_like_list', [undefined, null, {}], 'unreadable'],
  ['an empty record in place of rows', 'send_usr_scrap_list_usr', [{}], 'unreadable'],
  ['a refused list', 'send_usr_scrap_list_usr', [{ result: 500 }], 'refused'],
  ['a refusal that no page looks at', 'send_challenge_info', [{ result: 500 }], 'refused'],
] as const)('take %s for no answer', (_, name, answers, kind) => {
  for (const answer of answers) expect(() => commands[name].read(answer)).toThrow(expect.objectContaining({ kind }));
});

it('takes nothing for an answer where there may be nothing to say', () => {
  for (const answer of [undefined, null]) expect(commands.send_usr_scrap_list_usr.read(answer)).toEqual([]);
  for (const name of ['send_req_phone_twilio', 'send_check_firebase_uid'] as const) {
    for (const answer of [undefined, null, {}]) expect(commands[name].read(answer)).toEqual({});
  }
});

it('decodes rows by position, short and long ones too', () => {
  const { LikerRow, PostRow } = ListRecords;
  expect(LikerRow.fromJson([[1, 'Mina', 'a.jpg', 'surplus'], [2]]).lists).toEqual([
    { acctid: 1, nicknm: 'Mina', avatar: 'a.jpg' },
    { acctid: 2, nicknm: undefined, avatar: undefined },
  ]);
  expect(PostRow.fromJson([])).toEqual({ lists: [] });
});

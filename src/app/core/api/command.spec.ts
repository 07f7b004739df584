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

/** As a deployment's back end sends them. The local service reads the same columns, and wouldn't notice two that change places. */
it('reads a story and a store order out of their rows', () => {
  const story = [7, 3, 'mina', 'a.jpg', 'dance', 'Hello', '2027-01-02 10:00:00', '5', 12, 1, 4, 'face.jpg', 1, 1, 'Yes,No', '2,0', 1, '2027-01-09'];
  expect(commands.send_post_genre_list.read({ result: 200, lists: [story] } as never).lists).toEqual([{
    idx: 7, acctid: 3, nicknm: 'mina', photo: 'a.jpg', hashtag: 'dance', content: 'Hello', createddate: '2027-01-02 10:00:00', genre: '5',
    like: 12, likeflg: 1, reply: 4, avatar: 'face.jpg', hidden: 1, posttype: 1, votestr: 'Yes,No', votenum: '2,0', voteflg: 1, enddate: '2027-01-09',
  }]);
  const order = [
    9, 5, [2, 'S', 24_000], '2027-01-02 10:00:00', '2027-01-03 10:00:00', '무릎 보호대', 41, 'pads.jpg', 'Knee pads', 'Kim', '서울 노을동 31-4', '04001',
    '01012345678', '681000/04', '1,2', '2027-01-05 15:00', 'T-ABC1', 26_000, 'imp_1', 'Too small',
  ];
  expect(commands.send_cashshop_buy_history_for_user.read({ result: 200, lists: [order] } as never).lists).toEqual([{
    shopid: 9, orderstate: 5, priceopt: [2, 'S', 24_000], createddate: '2027-01-02 10:00:00', updateddate: '2027-01-03 10:00:00', title: '무릎 보호대',
    buyidx: 41, mainimg: 'pads.jpg', title_en: 'Knee pads', realnm: 'Kim', address: '서울 노을동 31-4', zipcode: '04001', phone: '01012345678',
    shipnum: '681000/04', reserve: '1,2', reserved: '2027-01-05 15:00', pgidx: 'T-ABC1', pgcost: 26_000, pginfo: 'imp_1', refundcmt: 'Too small',
  }]);
});

it('decodes rows by position, short and long ones too', () => {
  const { LikerRow, PostRow } = ListRecords;
  expect(LikerRow.fromJson([[1, 'Mina', 'a.jpg', 'surplus'], [2]]).lists).toEqual([
    { acctid: 1, nicknm: 'Mina', avatar: 'a.jpg' },
    { acctid: 2, nicknm: undefined, avatar: undefined },
  ]);
  expect(PostRow.fromJson([])).toEqual({ lists: [] });
});

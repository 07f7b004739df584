import { commands } from './commands';
import { ListRecords } from './list-records';

describe('commands', () => {
  it('send their fields in the order of the back end, whatever the order of the method', () => {
    expect(Object.entries(commands.send_post_delete.data([7, 3]))).toEqual([['acctid', 3], ['idx', 7]]);
    expect(commands.send_recommend_clgpost_list2.data([120, 15, 3])).toEqual({ acctid: 3, page: 15, seed: 120 });
  });

  it('send a name as text, a form as it is, and an empty record without fields', () => {
    expect(commands.send_check_nicknm.data([1004 as never, 'usr'])).toEqual({ nicknm: '1004', accttype: 'usr' });
    expect(commands.send_notice_list.data([])).toEqual({});
    const form = { nicknm: 'Mina' };
    expect(commands.send_signup_usr.data([form])).toBe(form);
  });
});

it('decodes rows by position, short and long ones too', () => {
  const { LikerRow, PostRow } = ListRecords;
  expect(LikerRow.fromJson([[1, 'Mina', 'a.jpg', 'surplus'], [2]]).lists).toEqual([
    { acctid: 1, nicknm: 'Mina', avatar: 'a.jpg' },
    { acctid: 2, nicknm: undefined, avatar: undefined },
  ]);
  expect(PostRow.fromJson([])).toEqual({ lists: [] });
});

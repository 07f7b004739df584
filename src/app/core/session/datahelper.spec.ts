import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Settings } from '@app/device/settings';
import type { PersonalNotice } from '../notice';
import { ParamProvider } from '../param/param';
import type { SocialUser } from '../signin/social-user';
import { DatahelperProvider } from './datahelper';

const user = (userId: string): SocialUser => ({ userId, name: userId, email: `${userId}@a.kr`, accttype: 'usr', social: 'google' });

/** A start of the app: everything in memory is new, what the phone keeps stays. */
function start() {
  TestBed.resetTestingModule();
  return TestBed.inject(DatahelperProvider);
}

/** Completes when the writes that run in the background are done. */
const written = () => TestBed.inject(Settings).remove('nothing');

/** Everything that pages can read without an argument. */
const everything = (data: DatahelperProvider) =>
  Object.fromEntries(
    Object.entries(data).flatMap(([name, get]) => (/^get[A-Z]/.test(name) && !get.length ? [[name, get()]] : [])),
  );

async function signIn(data: DatahelperProvider, uid: string) {
  await data.setSocialData(user(uid), 3);
  data.applyLogin({
    acctid: 7, pushkey: 'token', nicknm: 'Mina', avatar: 'a.jpg,b.jpg', authflg: 3, phoneflg: '3', spamt: 1500, attendcnt: 2,
    attendflg: 1, country: 'KR', countrycd: 'KR', comments: 'Hi',
  });
  data.addAcctBlock(9, 'Troll');
  data.addMyStar({ acctid: 8 });
  data.addClgPostView(4);
  data.setReadChatList('7_8', 1);
  data.setMyStarNewIco(8, data.getNowDate());
  data.setNotifyDate('now');
  data.setNoticeTab([signal({ idx: 1 } as PersonalNotice)]);
  const param = TestBed.inject(ParamProvider);
  param.new_badge.chat_all.set(1);
  param.audi_applylist_detail = { ...param.audi_applylist_detail, prev: 'audi/applylist' };
}

describe('DatahelperProvider', () => {
  beforeEach(async () => {
    vi.useFakeTimers({ now: new Date(2024, 4, 1, 23, 59), toFake: ['Date'] });
    await start().resetFactory();
  });
  afterEach(() => vi.useRealTimers());

  it('knows that a check-in is over with its day in Seoul', () => {
    vi.setSystemTime('2024-05-01T14:59:00Z');
    const data = start();
    data.setMyAttendFlg(1);
    expect(data.getMyAttendFlg()).toBe(1);
    vi.setSystemTime('2024-05-01T15:00:00Z');
    expect(data.getMyAttendFlg()).toBe(0);
  });

  it('forgets everything about the person who leaves, and only that', async () => {
    const clean = everything(start());
    const data = start();
    await signIn(data, 'mina');
    await data.setDateLocaleSave('en');
    expect(everything(data)).not.toEqual(clean);

    await data.resetFactory();
    data.setDateLocale('ko');
    expect(everything(data)).toEqual(clean);
    expect([data.uid, data.social_email, data.gcm_old_token, data.date_notify, data.acct_type()]).toEqual([
      '', '', '', '', 'none',
    ]);
    const { new_badge, audi_applylist_detail } = TestBed.inject(ParamProvider);
    expect([new_badge.chat_all(), audi_applylist_detail.prev]).toEqual([0, '']);

    const next = start();
    await Promise.all([next.datahelpInit(), next.loadIdentity()]);
    expect(everything(next)).toEqual(clean);
    expect(await TestBed.inject(Settings).get('lang')).toBe('en');
  });

  it('starts clean for another person, and keeps what belongs to the same one', async () => {
    const data = start();
    await signIn(data, 'mina');
    await data.setSocialData(user('mina'), 3);
    expect([data.getMyAcctId(), data.getAcctBlock()]).toEqual([7, [9]]);
    await data.setSocialData(user('joon'), 3);
    expect([data.getMyAcctId(), data.getAcctBlock(), data.getMySP()]).toEqual([0, [], 0]);

    const next = start();
    await next.loadIdentity();
    expect([next.uid, next.social_email, next.social_type, next.acct_type()]).toEqual(['joon', 'joon@a.kr', 3, 'usr']);
  });

  it('applies a login answer by the kind of account', () => {
    const data = start();
    const answer = {
      acctid: 7, nicknm: 'Mina', avatar: 'u.jpg', name: 'Star House', photo: 'b.jpg,c.jpg', country: 'JP', spamt: 1500,
    };
    data.acct_type.set('usr');
    data.applyLogin(answer);
    data.setCountryStr('NA');
    expect([data.getMyName(), data.getCountryStr(), data.getMySPstring()]).toEqual(['Mina', 'JP', (1500).toLocaleString()]);
    expect(data.getMyMainAvatar()).toMatch(/profile-usr\/s\/u\.jpg$/);

    data.acct_type.set('host');
    data.applyLogin(answer);
    expect(data.getMyName()).toBe('Star House');
    expect(data.getHostData()).toBe(answer);
    expect(data.getMyAvatarLarge().map((address) => address.slice(-20))).toEqual([
      '/profile-biz/l/b.jpg',
      '/profile-biz/l/c.jpg',
    ]);
  });

  it('counts the view of a profile once a day', async () => {
    const data = start();
    data.resetUsrViewCount();
    expect([data.addViewCount(7), data.addViewCount(7), data.addViewCount(8)]).toEqual([true, false, true]);
    await written();
    const next = start();
    await next.datahelpInit();
    expect(next.addViewCount(8)).toBe(false);
    vi.setSystemTime(new Date(2024, 4, 2, 0, 1));
    expect([next.addViewCount(8), next.addViewCount(8)]).toEqual([true, false]);
  });

  it('keeps marks with the newest first, one for each', () => {
    const data = start();
    data.setAcctBlock([{ acctid: 1, name: 'A' }, { acctid: 2, name: 'B' }]);
    data.addAcctBlock(1, 'A');
    expect(data.getAcctBlock()).toEqual([1, 2]);
    data.deleteAcctBlock(1);
    expect(data.getAcctBlockList()).toEqual([{ acctid: 2, name: 'B' }]);
    expect(data.checkMyStarNewIco(8, '2024-05-01 09:00:00')).toBe(0);
    data.setMyStarNewIco(8, data.getNowDate());
    expect(data.checkMyStarNewIco(8, '2024-05-01 09:00:00')).toBe(1);
  });

  it("reads the version check's switches and amounts", () => {
    const data = start();
    data.setUiData([5, 1, 30]);
    expect([1, 2, 3, 4, 7].map(data.getUiData)).toEqual([1, 30, 0, 0, 5]);
    data.setMissionData({ active: 1, maxcount: ['10', '', '30'] });
    expect(data.getMissionData()).toEqual({ active: 1, maxcount: 10, maxcount3: 30 });
  });

  it('tells the day of a message once, and the age group of a birth year', () => {
    const data = start();
    const day = data.getChatDateCheck(new Date(2024, 4, 1, 9));
    expect(day).toBe('2024년 5월 1일');
    expect(data.getChatDateCheck(new Date(2024, 4, 1, 10))).toBe('');
    data.setChatDateReset();
    expect(data.getChatDateCheck(new Date(2024, 4, 1, 11))).toBe(day);

    const year = new Date().getFullYear();
    expect([9, 10, 49, 55].map((age) => data.getAgeString(year - age))).toEqual(['child', 'teenager', 'forties', 'senior']);
  });

  it('makes bytes of base64 text', async () => {
    const reader = new FileReader();
    reader.readAsDataURL(start().b64toBlob('AP9hYmM=', 'image/jpeg'));
    await vi.waitFor(() => expect(reader.result).toBe('data:image/jpeg;base64,AP9hYmM='));
  });
});

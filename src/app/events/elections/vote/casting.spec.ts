import { TestBed } from '@angular/core/testing';
import { Analytics } from '@app/common/analytics/analytics';
import { SessionStart } from '@app/common/session/session-start';
import { CallFailure } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { countryList } from '@app/core/static/countries';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { candidatesOf } from './candidates';
import { Casting } from './casting';
import { Picks } from './picks';

const lost = new CallFailure('transport');
const counted = { result: 200, vote_cast: '1', votedate: '2027-03-10 12:00:00' };

/** Answers the replies in their order; a failure is thrown. */
const replies = (...all: unknown[]) =>
  vi.fn(async () => {
    const reply = all.shift() ?? {};
    if (reply instanceof Error) throw reply;
    return reply;
  });

const ad = { idx: 5, adtype: 1, image: 'a.jpg', url: '' };

const setUp = (answers: { request?: unknown[]; confirm?: unknown[]; info?: unknown[]; code?: unknown[] }, ads = [ad]) => {
  const channel = {
    send_ad_list: vi.fn(async () => ({ lists: ads })),
    send_ad_view_click: vi.fn(async () => ({})),
    send_vote_request: replies(...(answers.request ?? [{ result: 200, phoneflg: 0, token: 'a' }])),
    send_vote_confirm: replies(...(answers.confirm ?? [])),
    send_election_info: replies(...(answers.info ?? [])),
    send_req_phone_twilio: replies(...(answers.code ?? [])),
  };
  const told: string[] = [];
  const tell = (text: string) => void told.push(text);
  const kept = new Map<string, string>();
  const providers = [
    [HttpSendProvider, channel],
    [DatahelperProvider, { uid: 'me', social_type: 4, getMyAcctId: () => 7, getPhoneFlg: () => 0, getCountryCodeStr: () => 'KR', setCountryCodeStrSave: vi.fn() }],
    [UtilHelper, { presentToast: tell, presentToastTime: tell, presentToastLong: tell }],
    [ParamProvider, { contry_code: countryList, inLanguage: (korean: unknown) => korean }],
    [Analytics, { count: vi.fn() }],
    [SessionStart, {}],
    [Settings, settingsOn(kept)],
  ].map(([provide, useValue]) => ({ provide, useValue }));
  TestBed.configureTestingModule({ providers });
  const election = { idx: 3, voteflg: 1, joinnum: 1, candidate_list: [[1, 'Ari', '', '1', 1], [2, 'Bo', '', '2', 1]] };
  const picks = new Picks(candidatesOf(election), 1);
  const vote = TestBed.runInInjectionContext(() => new Casting(election, picks));
  picks.pickCandidate(picks.candidate_list[0]);
  vote.check.phone.value.set('01012345678');
  return { vote, picks, channel, told, kept, election };
};

const cast = async (vote: Casting) => {
  vote.doVoteRequest1();
  await vi.advanceTimersByTimeAsync(100);
  vote.doVoteRequest2();
  vote.doVoteRequest2();
  await vi.advanceTimersByTimeAsync(30_000);
};

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const asked = { result: 200, phoneflg: 0 };
it.each<[string, Parameters<typeof setUp>[0], string[], number, boolean]>([
  ['counts', { confirm: [counted] }, ['election_done'], 4, true],
  ['comes outside its time', { request: [{ result: 372 }] }, ['election_block2'], 1, false],
  ['is the second of its account', { request: [{ result: 373 }] }, ['election_fail5'], 1, false],
  ['comes from a phone that has voted', { request: [asked], confirm: [{ result: 374 }] }, ['election_fail1'], 1, false],
  ['is refused without a reason', { confirm: [{ result: 500 }] }, ['election_fail2'], 1, true],
  ['is never asked for', { request: [lost] }, [], 1, false],
  ['is lost on its way', { confirm: [lost] }, ['election_fail2'], 1, true],
  ['arrives, but its reply is lost', { confirm: [lost], info: [counted] }, ['election_done'], 4, true],
  ['can’t have a code sent', { request: [{ result: 200, phoneflg: 1 }], code: [{ result: 500 }] }, ['election_pick_need2', 'election_fail3'], 1, false],
])('a vote that %s', async (_, answers, texts, screen, reported) => {
  const { vote, channel, told, picks } = setUp(answers);
  await cast(vote);
  expect([told, vote.vote_ui(), vote.busy(), picks.pick_cnt()]).toEqual([texts, screen, false, 1]);
  expect([channel.send_vote_request.mock.calls.length, channel.send_ad_view_click.mock.calls.length]).toEqual([1, reported ? 1 : 0]);
});

it('goes out six seconds later where there is no ad', async () => {
  const { vote, channel, told } = setUp({ confirm: [counted] }, []);
  await cast(vote);
  expect([told, channel.send_ad_view_click.mock.calls]).toEqual([['ad_null', 'election_done'], []]);
});

it('finds the vote that nobody could look up at first, whatever is picked by then, and keeps no number on the phone', async () => {
  const { vote, picks, kept, told, election } = setUp({ request: [asked, { result: 373 }], confirm: [lost], info: [lost, counted] });
  await cast(vote);
  expect([vote.vote_ui(), JSON.stringify([...kept])]).toEqual([1, expect.not.stringContaining('1012345678')]);
  for (const star of picks.candidate_list) picks.pickCandidate(star);
  expect(picks.pick_idx()).toBe('2');
  await cast(vote);
  // It isn't what was picked since, and says so.
  expect([vote.vote_ui(), picks.pick_idx(), told, kept.size]).toEqual([4, '1', ['election_done_before'], 0]);
  expect(election).toMatchObject({ vote_cast: '1', votedate: counted.votedate });
});

it('leaves at once when a message calls the person away from the ad, and is kept until then', async () => {
  const { vote, channel, kept, told } = setUp({ confirm: [counted] });
  vote.doVoteRequest1();
  await vi.advanceTimersByTimeAsync(100);
  vote.doVoteRequest2();
  await vi.advanceTimersByTimeAsync(5000);
  expect([channel.send_vote_confirm.mock.calls.length, [...kept.keys()]]).toEqual([0, [expect.stringMatching(/^deed 7 vote /)]]);
  TestBed.resetTestingModule();
  await vi.advanceTimersByTimeAsync(0);
  expect([told, kept.size]).toEqual([['election_done'], 0]);
});

it.each([
  [0, ['election_done'], 1],
  // Nobody is there to type the code that it takes.
  [1, ['election_fail2'], 0],
])('goes on without an ad for somebody who was called away while it was asked for: %i', async (phoneflg, texts, votes) => {
  const { vote, channel, told } = setUp({ confirm: [counted] });
  let answer!: (reply: object) => void;
  channel.send_vote_request.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await cast(vote);
  TestBed.resetTestingModule();
  answer({ result: 200, phoneflg, token: 'a' });
  await vi.advanceTimersByTimeAsync(10_000);
  expect([told, channel.send_vote_confirm.mock.calls.length, channel.send_req_phone_twilio.mock.calls.length]).toEqual([texts, votes, 0]);
});

it('never takes a vote in another election for this one', async () => {
  const { vote, channel, told, picks } = setUp({ request: [asked, asked], confirm: [lost, { ...counted, vote_cast: '2' }], info: [lost, counted] });
  await cast(vote);
  const other = TestBed.runInInjectionContext(() => new Casting({ idx: 4, voteflg: 1, joinnum: 1, candidate_list: [] }, picks));
  for (const star of picks.candidate_list) picks.pickCandidate(star);
  other.check.phone.value.set('01012345678');
  await cast(other);
  expect([channel.send_vote_confirm.mock.calls.map((sent: unknown[]) => sent[1]), told.at(-1)]).toEqual([[3, 4], 'election_done']);
});

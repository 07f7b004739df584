import { TestBed } from '@angular/core/testing';
import { Entries } from '@app/common/records/entries';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Challenge } from '@app/core/challenge';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ChallengerLists } from '../challengers/challenger-lists';
import { SurvivalCourse } from './course';

const provide = (send_challenge_info: () => Promise<object>, challengers: readonly object[] = []) => {
  const lists = { of: async () => challengers };
  const datahelper = { getMyAcctId: () => 1, getChallList: () => [], setChallList: () => undefined, getRemainTimes: Number };
  TestBed.configureTestingModule({
    providers: [
      SurvivalCourse,
      { provide: HttpSendProvider, useValue: { send_challenge_info } },
      { provide: ChallengerLists, useValue: lists },
      { provide: DatahelperProvider, useValue: datahelper },
    ],
  });
  return TestBed.inject(SurvivalCourse);
};

it('asks again while a back end whose clock is behind this phone’s tells of a stage that is over', async () => {
  vi.useFakeTimers();
  const [over, ahead] = ['0', '90'];
  let asked = 0;
  const send_challenge_info = async () => ({
    tstate: ++asked < 3 ? 1 : 2, tournament: { round: 1, mission: '', uploaddate: over, rounddate: ahead },
  });
  const course = provide(send_challenge_info);
  course.begin({ idx: 1, tround: 1, tstate: 1, startdate: '-1', enddate: '99' } as Challenge);
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect([asked, course.challenge().tstate, course.countdown.clock()]).toEqual([3, 2, '00:01:30']);
});

it('follows an own entry that is made or deleted on any other page, and no other entries', async () => {
  const asked = vi.fn(async () => ({}));
  const course = provide(asked, [{ acctid: 1, postid: 40 }]);
  const { added, deleted } = TestBed.inject(Entries);
  course.begin({ idx: 7, cnt: 3, tround: 1, startdate: '-1', enddate: '99' } as Challenge);
  await vi.waitFor(() => expect(course.challengers()).toHaveLength(1));
  const countAfter = (news: () => void) => (news(), course.challenge().cnt);
  expect([countAfter(() => added.next({ clgidx: 8 })), countAfter(() => deleted.next(41)), countAfter(() => added.next({ clgidx: 7 }))]).toEqual([3, 3, 4]);
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
  expect(countAfter(() => deleted.next(40))).toBe(3);
  await vi.waitFor(() => expect(asked).toHaveBeenCalledTimes(3));
});

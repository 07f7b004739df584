import { TestBed } from '@angular/core/testing';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Challenge } from '@app/core/challenge';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { ChallengerLists } from '../challengers/challenger-lists';
import { SurvivalCourse } from './course';

it('asks again while a back end whose clock is behind this phone’s tells of a stage that is over', async () => {
  vi.useFakeTimers();
  const [over, ahead] = ['0', '90'];
  let asked = 0;
  const send_challenge_info = async () => ({
    tstate: ++asked < 3 ? 1 : 2, tournament: { round: 1, mission: '', uploaddate: over, rounddate: ahead },
  });
  TestBed.configureTestingModule({
    providers: [
      SurvivalCourse,
      { provide: HttpSendProvider, useValue: { send_challenge_info } },
      { provide: ChallengerLists, useValue: { of: async () => [] } },
      {
        provide: DatahelperProvider,
        useValue: { getMyAcctId: () => 1, getChallList: () => [], setChallList: () => undefined, getRemainTimes: Number },
      },
    ],
  });
  const course = TestBed.inject(SurvivalCourse);
  course.begin({ idx: 1, tround: 1, tstate: 1, startdate: '-1', enddate: '99' } as Challenge);
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect([asked, course.challenge().tstate, course.countdown.clock()]).toEqual([3, 2, '00:01:30']);
});

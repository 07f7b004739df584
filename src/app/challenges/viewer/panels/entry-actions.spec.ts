import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Entering } from '@app/common/entries/entering';
import { Gate } from '@app/common/gates/gate';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Lineup } from '../lineup';
import { modes } from '../modes';
import { Showing } from '../showing';
import { EntryActions } from './entry-actions';
import { byPicks } from './ranking-panel';

const voting = 2;
const running = { idx: 7, enddate: '2999-01-01', tstate: voting };

type Case = { kind?: string; authflg?: number; mode?: number; challenge?: object; likeflg?: number };

/** Somebody picks an entry; answers what they are told, or that it was sent. */
const outcome = async ({ kind = 'usr', authflg = 1, mode = modes.challenge, challenge = {}, likeflg = 0 }: Case) => {
  const told: string[] = [];
  TestBed.configureTestingModule({
    providers: [
      EntryActions,
      { provide: Showing, useValue: { mode: () => mode, challenge: () => ({ ...running, ...challenge }) } },
      { provide: Lineup, useValue: {} },
      { provide: Entering, useValue: {} },
      { provide: OptionSheet, useValue: {} },
      { provide: Gate, useValue: { member: () => true } },
      { provide: FcmProvider, useValue: { fireLog: () => undefined, abrLog: () => undefined } },
      { provide: HttpSendProvider, useValue: { send_clg_post_like: async () => ({ result: told.push('sent') && 200 }) } },
      { provide: UtilHelper, useValue: { btnFeedback: () => undefined, presentToast: (key: string) => told.push(key) } },
    ],
  });
  const datahelper = TestBed.inject(DatahelperProvider);
  Object.assign(datahelper, { acct_type: () => kind, getAuthFlg: () => authflg });
  await TestBed.inject(EntryActions).sendPostLike(signal({ idx: 1, acctid: 2, like: 4, likeflg } as Entry));
  return told.join();
};

it.each<[string, Case, string]>([
  ['people whose profile is new pick', {}, 'sent'],
  ['agencies don’t before they are approved', { kind: 'biz', authflg: 2 }, 'Challenge_Pick_Authflg'],
  ['then they do', { kind: 'biz', authflg: 3 }, 'sent'],
  ['nobody does after the end', { kind: 'biz', challenge: { enddate: '2020-01-01' } }, 'Challenge_Pick_End'],
  ['in a survival challenge only during the vote', { mode: modes.thisRound, challenge: { tstate: 1 } }, 'Tour_dont_Pick'],
  ['and then', { mode: modes.ranking }, 'sent'],
  ['never in a round that is over', { mode: modes.earlierRound }, 'Tour_dont_Pick'],
  ['a pick stays', { likeflg: 1 }, 'Pick_Cannot_Cancel'],
])('%s', async (_, someone, told) => {
  expect(await outcome(someone)).toBe(told);
});

it('ranks entries by their picks, and of two with the same the later one first', () => {
  const rows = [['A', 10], ['B', 8], ['C', '8'], ['D', 5]].map(([name, like]) => ({ name, like }));
  expect(byPicks(rows).map(({ name }) => name).join('')).toBe('ACBD');
});

import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Gate } from '@app/common/gates/gate';
import { type Options, OptionSheet } from '@app/common/ui/option-sheet';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import { ParamProvider } from '@app/core/param/param';
import { modes } from '@app/core/param/records/challenges';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Entering } from '../../entries/entering';
import { Lineup } from '../lineup';
import { Showing } from '../showing';
import { EntryActions } from './entry-actions';
import { byPicks } from './ranking-panel';

const voting = 2;
const running = { idx: 7, enddate: '2999-01-01', tstate: voting };

type Case = { kind?: string; authflg?: number; mode?: number; challenge?: object; likeflg?: number };

/** A viewer for somebody; answers what they are told, what is sent, and the options that they are offered. */
const view = ({ kind = 'usr', authflg = 1, mode = modes.challenge, challenge = {} }: Case) => {
  const told: string[] = [];
  const offered: Options = {};
  TestBed.configureTestingModule({
    providers: [
      EntryActions,
      { provide: Showing, useValue: { mode: () => mode, challenge: () => ({ ...running, ...challenge }) } },
      { provide: Lineup, useValue: {} },
      { provide: Entering, useValue: {} },
      { provide: OptionSheet, useValue: { open: (options: Options) => Object.assign(offered, options) } },
      { provide: Gate, useValue: { member: () => true } },
      { provide: FcmProvider, useValue: { fireLog: () => undefined, abrLog: () => undefined } },
      { provide: HttpSendProvider, useValue: { send_clg_post_like: async () => ({ result: told.push('sent') && 200 }) } },
      { provide: UtilHelper, useValue: { btnFeedback: () => undefined, gladOf: () => undefined, presentToast: (key: string) => told.push(key) } },
    ],
  });
  const datahelper = TestBed.inject(DatahelperProvider);
  Object.assign(datahelper, { acct_type: () => kind, getAuthFlg: () => authflg, isMe: () => true });
  return { actions: TestBed.inject(EntryActions), told, offered };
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
  const viewer = view(someone);
  await viewer.actions.sendPostLike(signal({ idx: 1, acctid: 2, like: 4, likeflg: someone.likeflg ?? 0 } as Entry));
  expect(viewer.told.join()).toBe(told);
});

it.each([
  ['the performer’s own words are changed, not their translation', 1, '안녕', ''],
  ['nothing is once the others vote', voting, 'Hello', 'Tour_Modify_Delete'],
])('%s', async (_, tstate, content, refusal) => {
  const entry = signal({ idx: 1, content: 'Hello', content_ori: '안녕', trans: true } as Entry);
  const { actions, told, offered } = view({ mode: modes.own, challenge: { tstate } });
  const openPage = vi.spyOn(TestBed.inject(ParamProvider), 'openPage').mockResolvedValue(true);
  actions.popPostOption(entry, () => undefined);
  await offered.MODIFY?.();
  expect([entry().content, told.join()]).toEqual([content, refusal]);
  expect(openPage).toHaveBeenCalledTimes(refusal ? 0 : 1);
});

it('ranks entries by their picks, and of two with the same the later one first', () => {
  const rows = [['A', 10], ['B', 8], ['C', '8'], ['D', 5]].map(([name, like]) => ({ name, like }));
  expect(byPicks(rows).map(({ name }) => name).join('')).toBe('ACBD');
});

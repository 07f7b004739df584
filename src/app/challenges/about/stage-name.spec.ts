import { standing } from './stage-name';

const [uploading, voting, counting, ended] = [1, 2, 3, 4];

it.each([
  ['Tour_Ready', { timeflg: 1, tstate: uploading }],
  ['Tour_End', { timeflg: 2, tstate: voting }],
  ['Tour_End', { tstate: ended }],
  ['Tour_Review', { tstate: uploading }],
  ['Round_State1', { tstate: uploading, tround: 2 }],
  ['Round_State1', { tstate: uploading, reviewflg: 3 }],
  ['Round_State2', { tstate: voting }],
  ['Round_State3', { tstate: counting, tround: 3 }],
] as const)('says %s of %o', (text, challenge) => {
  expect(Object.values(standing({ timeflg: undefined, tround: 1, reviewflg: 1, ...challenge }))).toEqual([text]);
});

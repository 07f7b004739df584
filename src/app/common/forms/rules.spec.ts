import {
  isCompanyName, isEmail, isKnownPassword, isMailAddress, isNickname, isNumber, isOldEnough, isPassword, isSmsCode,
  type Rule,
} from './rules';

const cases: [rule: Rule, accepted: string[], refused: string[]][] = [
  [isEmail, ['mina.k@example.com', 'a@b.co.kr', 'me@stage.info', 'mina_@example.com', '@example.com', 'me@studio'],
    ['', 'mina', 'me@example.c', 'me+you@example.com', 'me@a..com', 'me @example.com', `${'a'.repeat(90)}@example.com`]],
  [isMailAddress, ['me+you@example.com', '.me@stage1', 'me@abc'], ['', 'me@', 'me@ab', 'me you@example.com']],
  [isNickname, ['mi', 'mina.k_02-', 'a'.repeat(20)], ['m', 'a'.repeat(21), 'mi na', '미나']],
  [isPassword, ['12345678', 'aB3~!@#$%^&*()-_+='], ['1234567', 'a'.repeat(21), 'password 1', 'password?', '비밀번호비밀번호']],
  [isKnownPassword, ['zelvoria', 'Where.to?'], ['1234567', 'a'.repeat(21), 'pass word', 'password|', 'password"']],
  [isCompanyName, ['여울 엔터', 'a b c', 'ABC', 'a'.repeat(60)], ['ab', '여울', 'a  bc', ' abc', 'abc ', 'a.b.c', 'a'.repeat(61)]],
  [isNumber, ['01012345678', '12345678', '1'.repeat(15)], ['1234567', '1'.repeat(16), '010-1234-5678', '１２３４５６７８']],
  [isSmsCode, ['012345'], ['12345', '1234567', '12345a']],
];

it.each(cases.map(([rule, ...texts]) => [rule.name, rule, ...texts] as const))('%s', (_, rule, accepted, refused) => {
  expect(accepted.filter((text) => !rule(text))).toEqual([]);
  expect(refused.filter(rule)).toEqual([]);
});

it('lets people in from their fourteenth birthday on', () => {
  expect(['20120302', '20120303', '20111231'].map((birthday) => isOldEnough(birthday, '20260302'))).toEqual([true, false, true]);
});

import { isNewer } from './versions';

it.each([
  ['1.10.0', '1.9.9', true],
  ['2.0.0', '1.99.99', true],
  ['1.2.3', '1.2.3', false],
  ['1.2.3', '1.2.4', false],
  // Half a version number offers nothing.
  ['1.2', '1.0.0', false],
  ['', '1.0.0', false],
])('%s is newer than %s: %s', (latest, installed, newer) => expect(isNewer(latest, installed)).toBe(newer));

import { foundAddress } from './found-address';

const query = `zonecode=04001&roadAddress=${encodeURIComponent('노을빛길 12')}&jibunAddress=${encodeURIComponent('노을동 3-1')}`;

it.each([
  [`postcode://search?${query}&userSelectedType=R`, { bool: true, addr: '노을빛길 12', zip: '04001' }],
  [`postcode://search?${query}&userSelectedType=J`, { bool: true, addr: '노을동 3-1', zip: '04001' }],
  ['postcode://search', undefined],
  ['postcode://?', undefined],
  [`https://elsewhere.example/?${query}`, undefined],
  [undefined, undefined],
])('reads the address to which a search has led: %s', (link, found) => expect(foundAddress(link)).toEqual(found));

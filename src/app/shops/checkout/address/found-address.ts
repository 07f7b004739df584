/** What a buyer has chosen in the address search. */
type FoundAddress = { bool: true; addr: string; zip: string };

/** The search ends with an address of its own kind. It tells the road's address or that of the lot, as it was chosen. */
export const foundAddress = (link: unknown): FoundAddress | undefined => {
  const [, query] = /^postcode:\/\/[^?]*\?(.+)$/.exec(String(link)) ?? [];
  if (!query) return undefined;
  const found = Object.fromEntries(query.split('&').map((pair) => pair.split('=').map(decodeURIComponent)));
  const addr = found.userSelectedType === 'R' ? found.roadAddress : found.jibunAddress;
  return { bool: true, addr: addr ?? '', zip: found.zonecode ?? '' };
};

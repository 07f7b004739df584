/** The rows of the two side menus, as the root tells them to the tab that owns the menu. */
export const profileMenu = {
  head: 0, settings: 1, starPieces: 2, balance: 3, mailbox: 4, notifications: 5, stars: 6, pointsOrders: 7, storeOrders: 17,
  auditions: 8, talks: 9, share: 10, missions: 11, magazine: 12,
} as const;
export const communityMenu = { close: 0, ownStories: 1, search: 2, ownCountry: 11, everywhere: 12 } as const;

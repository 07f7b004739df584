/** Where an application for a service of the points shop stands. */
export const points = { applied: 2, confirmed: 3, used: 4, cancelling: 5, cancelled: 6 };

/**
 * Where an order of the store stands. `ready` is a parcel that is packed or a date that is confirmed, `over` what was
 * delivered or used. Money is asked back, kept after all or given back.
 */
export const store = {
  reserving: 2, reserved: 3, paying: 4, paid: 5, ready: 6, over: 7, refunding: 8, kept: 9, refunded: 10, unpaid: 11,
};

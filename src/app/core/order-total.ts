/** What a payment is at least, and what one star piece takes off it, in won. */
const least = 100;
export const starPieceWorth = 10;

/** What a store order costs. A fee of 0 is none, and one of 1 is paid to the carrier. */
export const orderTotal = (price: number, shipfee: number, spamt: number) =>
  Math.max(least, price + (shipfee > 1 ? shipfee : 0) - starPieceWorth * spamt);

/** So many star pieces can be applied: they pay a tenth of the price at most. */
export const mostStarPieces = (price: number, balance: number) => Math.min(price / 100, balance);

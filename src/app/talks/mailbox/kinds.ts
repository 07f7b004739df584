/** Mail with a message of its own, by its `rewardtype`: star pieces from somebody, and what they have answered to some. */
export const gift = 2;
export const answer = 6;

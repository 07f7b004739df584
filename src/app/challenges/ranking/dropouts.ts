type Dropout = { upload_state: number; rank_prev: number };

/** The `upload_state` of those who have posted nothing. */
export const missed = 1;

/** Those who have entered come first, the best of them on top. */
export const inOrder = <T extends Dropout>(dropouts: readonly T[]) =>
  [...dropouts].sort(
    (a, b) => Number(b.upload_state) - Number(a.upload_state) || Number(a.rank_prev) - Number(b.rank_prev),
  );

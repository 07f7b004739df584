/** The opener's route, or "landing" when a push message or a link has opened the page: then it closes to home. */
export interface From {
  prev: string;
}
export interface FromPage {
  prev_page: string;
}

export const openerOf = (record?: object) => {
  const { prev, prev_page }: Partial<From & FromPage> = record ?? {};
  return prev ?? prev_page ?? '';
};

/** A function of the opener that the page calls with its result. */
export type Callback<T> = (result: T) => unknown;

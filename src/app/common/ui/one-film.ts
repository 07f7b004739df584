type Film = { pause: () => unknown };

let playing: Film | undefined;

/** One film at a time: whoever starts one ends the one that they listened to before. */
export const playAlone = (film: Film) => {
  if (playing !== film) playing?.pause();
  playing = film;
};

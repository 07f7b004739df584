import { pauseFor } from '@app/device/wait';
import { comes } from './lost-picture';

const bringPicture = async (picture: HTMLImageElement) => {
  const { src } = picture;
  // Nobody sees a broken one, but its name can still be heard.
  picture.style.opacity = '0';
  if (await comes(src, () => picture.isConnected && picture.src === src)) picture.src = src;
  picture.style.opacity = '';
};

/** How long each film was waited for before its last try. */
const pauses = new WeakMap<HTMLVideoElement, { src: string; pause: number }>();

const bringFilm = async (film: HTMLVideoElement) => {
  const { src, currentTime } = film;
  const last = pauses.get(film);
  const pause = last?.src === src ? last.pause * 2 : 2000;
  pauses.set(film, { src, pause });
  await Promise.race([pauseFor(pause), new Promise((pressed) => film.addEventListener('play', pressed, { once: true }))]);
  if (!film.isConnected || film.src !== src || !film.error) return;
  const plays = !film.paused;
  film.load();
  if (currentTime) film.currentTime = currentTime;
  if (plays) await film.play().catch(() => undefined);
};

/**
 * Signs, films and some pictures stand in plain tags. What got lost of them on its way is asked for until it comes, a film also
 * when somebody wants to play it. `Picture` sees to its own.
 */
export const bringBackLostMedia = () => {
  const bring = ({ target }: Event) => {
    if (target instanceof HTMLVideoElement) void bringFilm(target);
    else if (target instanceof HTMLImageElement && !target.closest('app-picture')) void bringPicture(target);
  };
  document.addEventListener('error', bring, { capture: true });
};

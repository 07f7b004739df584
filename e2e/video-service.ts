import type { Page } from '@playwright/test';

/** What stands in the page in place of the service's own player. */
const standIn = (refused: readonly string[]) => {
  type Events = { onReady: () => void; onStateChange: (event: { data: number }) => void; onError: () => void };
  class Player {
    private readonly film = document.createElement('output');
    constructor(place: HTMLElement, private readonly options: { events: Events }) {
      place.replaceWith(this.film);
      setTimeout(() => options.events.onReady());
    }
    cueVideoById({ videoId }: { videoId: string }) {
      if (refused.includes(videoId)) return this.options.events.onError();
      this.tell(-1, `${videoId} is ready`);
      this.film.onclick = () => this.tell(1, `${videoId} plays`);
    }
    pauseVideo() {
      this.tell(2, 'paused');
    }
    stopVideo() {
      this.tell(0, 'stopped');
    }
    destroy() {
      this.film.remove();
    }
    private tell(data: number, text: string) {
      this.film.textContent = text;
      this.options.events.onStateChange({ data });
    }
  }
  Object.assign(window, { YT: { Player, ready: (then: () => void) => then() } });
};

/** The video service can't be reached from here. This one plays all films but the `refused` ones, in words. */
export const playFilms = async (page: Page, ...refused: string[]) => {
  await page.route('https://www.youtube.com/iframe_api', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: `(${standIn})(${JSON.stringify(refused)})` }),
  );
  await page.route('https://i.ytimg.com/**', (route) => route.fulfill({ path: 'src/assets/imgs/back16x9.png' }));
  // A film's own page opens beside the app.
  await page.context().route('https://www.youtube.com/watch**', (route) => route.fulfill({ body: 'A film' }));
};

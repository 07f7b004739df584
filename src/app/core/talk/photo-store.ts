import { inject, Injectable, InjectionToken, Injector } from '@angular/core';
import { wait } from '@app/device/wait';

/** Puts a photo of this phone into the media host and answers its name there, or nothing when that fails. The shell provides it. */
export const PHOTO_STORE = new InjectionToken<(picture: string) => Promise<string | undefined>>('photo store');

/** How long the media host may take to make the sizes that talks show. */
const preparing = 3500;
/** An app that closes breaks off what is under way. Only who is still there then has failed. */
const closing = 2000;

/** Without one, a photo waits as words do. */
const network = () => new Promise<unknown>((found) => (navigator.onLine ? found(true) : addEventListener('online', found, { once: true })));

/** The photos of talks go into the media host one after another: on a slow line, words need room beside them. */
@Injectable({ providedIn: 'root' })
export class PhotoStore {
  private readonly injector = inject(Injector);
  private last: Promise<unknown> = Promise.resolve();

  /** Answers the photo's name there, or nothing. `picture` is asked at its turn: by then, nobody may want it any more. */
  async store(picture: () => string | undefined) {
    const turn = this.last.then(() => this.put(picture));
    this.last = turn;
    const { name, prepared } = await turn;
    await (name ? prepared : wait(closing));
    return name;
  }

  private async put(picture: () => string | undefined): Promise<{ name?: string; prepared: Promise<unknown> }> {
    await network();
    const prepared = wait(preparing);
    const file = picture();
    const name = file && (await this.injector.get(PHOTO_STORE)(file).catch(() => undefined));
    const isBrokenOff = file && !name && !navigator.onLine;
    return isBrokenOff ? this.put(picture) : { name, prepared };
  }
}

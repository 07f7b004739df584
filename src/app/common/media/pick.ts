import { inject, signal } from '@angular/core';
import type { PickedPhoto, PickedVideo } from '@app/core/param/records/media';
import { ParamProvider } from '@app/core/param/param';
import { access } from '@app/core/ui/media-picker';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Timers } from '../page/timers';

/** How long a person has to answer the system's question before the library is tried again. */
const answering = 3500;

/** How long a clip may be, and which frames it may have. */
export type ClipRules = Pick<PickedVideo, 'trimflg' | 'cropflg'>;

/**
 * The way from an editor to a photo or a video: permission, the device's library, the page where it is cropped or
 * trimmed, and back:
 *
 *     private readonly pick = new MediaPick();
 *     …
 *     this.pick.photo(crops.square, (photo) => this.photos.update((photos) => [...photos, photo]));
 */
export class MediaPick {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly timers = new Timers();
  private picking = false;

  /** The library may not be read; the editor shows `<app-library-hint>`. */
  readonly refused = signal(false);

  /** Takes one photo as a JPEG data URL. A person who turns back takes none. */
  async photo(enterflag: PickedPhoto['enterflag'], taken: (photo: string) => unknown, patient = false) {
    const data = await this.choose(() => this.utilHelper.getImg2(), patient);
    if (!data) return;
    const callback: PickedPhoto['callback'] = ({ img_data: [photo] }) => taken(photo);
    await this.edit(this.param.openPage('util/img-pick', { data, enterflag, slot: 0, callback }, { animated: false }));
  }

  /** The same for a message, which shows it as it is. */
  async wholePhoto(taken: (photo: string) => unknown) {
    const data = await this.choose(() => this.utilHelper.getImgChat());
    if (!data) return;
    await this.utilHelper.loadingEnd();
    taken(data);
  }

  /** Takes one video by the address under which it plays. */
  async video(rules: ClipRules, taken: (video: string) => unknown) {
    const data = await this.choose(() => this.utilHelper.getVideo());
    if (!data) return;
    const callback: PickedVideo['callback'] = ({ v_data }) => taken(v_data);
    await this.edit(this.param.openPage('util/video-pick', { data, ...rules, callback }, { animated: false }));
  }

  /** A picker page that can't be fetched frees the editor. */
  private async edit(opening: Promise<boolean>) {
    if (!(await opening.catch(() => false))) await this.utilHelper.loadingEnd();
  }

  /** What the person chose in the library. The picker page ends the loading indicator, so that no tap comes between. */
  private async choose(library: () => Promise<string>, patient = false) {
    if (this.picking) return undefined;
    this.picking = true;
    try {
      if (!(await this.allowed(patient))) return undefined;
      await this.utilHelper.loadingProgress2();
      const media = await library();
      if (media && media !== 'err') return media;
      await this.utilHelper.loadingEnd();
      return undefined;
    } finally {
      this.picking = false;
    }
  }

  private async allowed(patient: boolean) {
    let granted = (await this.utilHelper.imgPermission2()) === access.granted;
    if (!granted && patient) {
      await new Promise<void>((resolve) => this.timers.after(answering, resolve));
      this.refused.set(true);
      granted = (await this.utilHelper.imgPermission2()) === access.granted;
    }
    this.refused.set(!granted);
    return granted;
  }
}

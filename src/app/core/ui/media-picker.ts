import { questions } from '@app/core/ui/popup-kinds';
import { askForLibrary, type Box, libraryAllowed, pickPhoto, pickVideo, read, Unreadable } from '@app/device/media-library';
import { AppEnvironment } from '@env';
import type { UtilHelper } from './util-helper';

/** Photos and videos of the device's library. */
export class MediaPicker {
  /** The last check: 0 none yet, 1 granted, 2 asked just now, 3 failed. */
  private img_permission: 0 | 1 | 2 | 3 = 0;

  constructor(private readonly util: UtilHelper) {}

  async permission() {
    return (this.img_permission = await this.check());
  }

  /** A JPEG data URL, or "err". */
  photo(box = AppEnvironment.platform === 2 ? { width: 2000, height: 2000 } : { width: 3000, height: 3000 }) {
    return this.picked(pickPhoto(box));
  }

  talkPhoto() {
    return this.photo({ width: 900, height: 1100 } satisfies Box);
  }

  /** The video's address on this device, or "err". */
  video() {
    return this.picked(pickVideo());
  }

  async base64(uri: string) {
    const file = await read(uri);
    const reader = new FileReader();
    await new Promise((resolve, reject) => {
      reader.onload = resolve;
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(file);
    });
    const content = reader.result as string;
    return content.slice(content.indexOf(',') + 1);
  }

  private async check() {
    try {
      if (await libraryAllowed()) return 1;
    } catch {
      this.util.presentToast('IMG_PERMISSION_ERR', 'middle');
      return 3;
    }
    askForLibrary().catch(() => undefined);
    // iOS asks only once; after that only the settings help.
    if (AppEnvironment.platform === 2 && this.img_permission > 1) {
      this.util.popupYesNo(questions.allowPhotos, 'img permission', this.util.deviceSetting);
    }
    return 2;
  }

  private async picked(choice: Promise<string>) {
    try {
      return await choice;
    } catch (error) {
      await this.util.loadingEnd();
      if (error instanceof Unreadable) this.util.presentToast('Media_Unreadable', 'middle');
      return 'err';
    }
  }
}

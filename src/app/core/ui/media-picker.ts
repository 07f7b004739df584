import { questions } from '@app/core/ui/popup-kinds';
import { askForLibrary, type Box, libraryAllowed, pickPhoto, pickVideo, read, Unreadable } from '@app/device/media-library';
import { AppEnvironment } from '@env';
import type { OneOf } from '../one-of';
import { systems } from '../static/systems';
import type { UtilHelper } from './util-helper';

/** Whether photos may be read. Whoever has said nothing yet is `asked` at that moment. */
export const access = { granted: 1, asked: 2, failed: 3 } as const;

/** Photos and videos of the device's library. */
export class MediaPicker {
  /** The last check. */
  private img_permission: OneOf<typeof access> | 0 = 0;

  constructor(private readonly util: UtilHelper) {}

  async permission() {
    return (this.img_permission = await this.check());
  }

  /** A JPEG data URL, or "err". */
  photo(box = AppEnvironment.platform === systems.ios ? { width: 2000, height: 2000 } : { width: 3000, height: 3000 }) {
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
      if (await libraryAllowed()) return access.granted;
    } catch {
      this.util.presentToast('IMG_PERMISSION_ERR', 'middle');
      return access.failed;
    }
    askForLibrary().catch(() => undefined);
    // iOS asks only once; after that only the settings help.
    if (AppEnvironment.platform === systems.ios && this.img_permission > access.granted) {
      this.util.popupYesNo(questions.allowPhotos, 'img permission', this.util.deviceSetting);
    }
    return access.asked;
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

import { inject } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { read } from '@app/device/media-library';
import { AppEnvironment } from '@env';

/** The media host's folders that people write to. */
export type UploadFolder =
  | 'post' | 'clgpost' | 'highlight' | 'notice' | 'audition' | 'mission' | 'sponsor' | 'report' | 'profile-usr'
  | 'profile-usrx' | 'profile-biz' | 'chats';

/**
 * Stores what an editor's command will name, before the command is sent:
 *
 *     private readonly media = new MediaUpload('post');
 *     …
 *     const names = await this.media.photos(this.img_data());
 *     if (!names) return this.utilHelper.alertShow(alerts.uploadFailed);
 *
 * Photos and videos are given by the addresses that the editor shows. Those already in the media host keep their
 * names, and so does everything that an earlier try has stored.
 */
export class MediaUpload {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly stored = new Map<string, string>();

  constructor(private readonly folder: UploadFolder) {}

  /** The names of the photos in their order, or nothing when one could not be stored. */
  async photos(addresses: readonly string[]): Promise<string[] | undefined> {
    const names = await Promise.all(addresses.map((address) => this.store(address, () => this.photo(address))));
    return names.every((name) => name !== undefined) ? names : undefined;
  }

  /** The name of the video, or nothing when it could not be stored. `upload_percent` follows it. */
  video(address: string): Promise<string | undefined> {
    return this.store(address, () => this.film(address));
  }

  private async store(address: string, send: () => Promise<string>) {
    const known = keptName(address) ?? this.stored.get(address);
    if (known) return known;
    try {
      const name = await send();
      this.stored.set(address, name);
      return name;
    } catch {
      return undefined;
    }
  }

  private async photo(address: string) {
    const name = this.name('.jpg');
    const target = await this.sign(name, 'image/jpeg');
    stored(await this.httpSendProvider.send_aws_upload_file(target, await fileOf(address, 'image/jpeg')));
    return name;
  }

  private async film(address: string) {
    const { upload_percent } = this.httpSendProvider;
    const name = this.name('.mp4');
    upload_percent.set(1);
    const target = await this.sign(name, 'video/mp4');
    upload_percent.set(2);
    const file = await fileOf(address, 'video/mp4');
    upload_percent.set(3);
    stored(await this.httpSendProvider.send_new_aws_upload_file(target, file));
    return name;
  }

  private name(ending: string) {
    return `${this.httpSendProvider.randomString(6)}${this.datahelperProvider.getCurrentTZ()}${ending}`;
  }

  private sign(name: string, type: string) {
    return this.httpSendProvider.send_aws_signedup_req(`${this.folder}/${name}`, type);
  }
}

/** The file name of a picture or video that is in the media host already. */
const keptName = (address: string) =>
  address.startsWith(AppEnvironment.media_url) ? address.split('/').pop()?.replace(/[?#].*/, '') : undefined;

const fileOf = async (address: string, type: string) => {
  const file = await read(address);
  return file.slice(0, file.size, type);
};

const stored = (answer: unknown) => {
  if (answer === 'err') throw new Error('An upload failed');
};

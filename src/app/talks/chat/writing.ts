import { computed, inject, Injectable, Injector, runInInjectionContext, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Drafts } from '@app/common/editing/drafts';
import { MediaUpload } from '@app/common/media/upload';
import { wait } from '@app/common/page/timers';
import { type Conversation, photoMark } from '@app/core/talk/conversation';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Said } from './lines';

/** How long the media store may take to make the sizes that talks show. */
const preparing = 3500;

/** How long a photo is shown from this phone, while the media store's comes. */
const coming = 10_000;

/** A photo of this phone for a talk. */
type Photo = { id: string; picture: string; width: number; height: number };

/**
 * What a person writes in one talk. It outlives the page, and the words the app: what hasn't gone out stands in the field
 * again, and a photo that is on its way goes on.
 */
export class Writing {
  private readonly injector = inject(Injector);
  private readonly analytics = inject(Analytics);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);

  readonly text;
  /** One is shown before it is sent. Others wait behind it that couldn't be stored. */
  private readonly picked = signal<readonly Photo[]>([]);
  readonly photo = computed(() => this.picked().at(0));
  private readonly underway = signal<readonly Photo[]>([]);
  /** Photos that stand in the talk already. */
  readonly photos = computed(() => this.underway().map((photo) => this.asSaid(photo)));
  /** By the addresses that the media store has given them. */
  private readonly previews = new Map<string, string>();
  private previous: Promise<unknown> = Promise.resolve();
  private count = 0;

  constructor(pairid: string) {
    this.text = inject(Drafts).open(`chat ${pairid}`, () => ({ text: signal('') })).text;
  }

  /** One's own photo doesn't disappear for a moment when it has arrived. */
  withPreview = <S extends Said>(said: S): S => {
    const preview = this.previews.get(said.photo);
    return preview ? { ...said, preview } : said;
  };

  sendText(talk: Conversation) {
    const text = this.text();
    this.text.set('');
    this.arrive(talk.write(text), () => this.text.update((now) => [text, now].filter(Boolean).join('\n')));
  }

  async pick(picture: string) {
    const { naturalWidth: width, naturalHeight: height } = await drawn(picture);
    this.picked.update(([, ...others]) => [{ id: `photo ${++this.count}`, picture, width, height }, ...others]);
  }

  removePhoto() {
    this.picked.update(([, ...others]) => others);
  }

  sendPhoto(talk: Conversation) {
    const photo = this.photo();
    if (!photo) return;
    this.removePhoto();
    this.underway.update((all) => [...all, photo]);
    this.previous = this.carry(photo, talk, this.previous);
  }

  /** Several are stored side by side, and said in their order. */
  private async carry(photo: Photo, talk: Conversation, previous: Promise<unknown>) {
    const media = runInInjectionContext(this.injector, () => new MediaUpload('chats'));
    const prepared = wait(preparing);
    const names = await media.photos([photo.picture]);
    if (names) await Promise.all([prepared, previous]);
    this.underway.update((all) => all.filter((one) => one !== photo));
    const comesBack = () => this.picked.update((all) => [...all, photo]);
    if (!names) {
      comesBack();
      return this.utilHelper.alertShow(1002);
    }
    const address = this.datahelper.getChatUrlFromAws(names[0]);
    this.previews.set(address, photo.picture);
    setTimeout(() => this.previews.delete(address), coming);
    const { width, height } = photo;
    this.arrive(talk.writePhoto(names[0], { width, height }), comesBack);
  }

  /** Nothing waits for it: without a network, that may take hours. */
  private arrive(written: Promise<void>, comesBack: () => void) {
    written.then(
      () => this.analytics.count('added_talk_new_message'),
      () => {
        comesBack();
        this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
      },
    );
  }

  private asSaid({ id, picture, width, height }: Photo): Said {
    const acctid = this.datahelper.getMyAcctId();
    return { id, acctid, msg: photoMark, photo: picture, width, height, timestamp: Date.now(), waiting: true };
  }
}

const drawn = async (picture: string) => {
  const image = Object.assign(new Image(), { src: picture });
  await image.decode();
  return image;
};

/** Everything that people of this phone write in their talks. */
@Injectable({ providedIn: 'root' })
export class Writings {
  private readonly injector = inject(Injector);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly all = new Map<string, Writing>();

  in(pairid: string) {
    const key = `${this.datahelper.getMyAcctId()} ${pairid}`;
    const writing = this.all.get(key) ?? runInInjectionContext(this.injector, () => new Writing(pairid));
    this.all.set(key, writing);
    return writing;
  }
}

import { computed, effect, inject, Injectable, Injector, runInInjectionContext, signal, untracked } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Drafts } from '@app/common/editing/drafts';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Conversation } from '@app/core/talk/conversation';
import { type Letter, Letters } from '@app/core/talk/letters';
import { UtilHelper } from '@app/core/ui/util-helper';

/** A photo of this phone for a talk. */
type Photo = { picture: string; width: number; height: number };

const isRefused = ({ end }: Letter) => end === 'refused' || end === 'photo not stored';

/** What a person writes in one talk. It outlives the page, and the words the app: what is refused stands in the field again. */
export class Writing {
  private readonly analytics = inject(Analytics);
  private readonly letters = inject(Letters);
  private readonly utilHelper = inject(UtilHelper);

  readonly text;
  /** One is shown before it is sent. Others wait behind it that couldn't be stored. */
  private readonly picked = signal<readonly Photo[]>([]);
  readonly photo = computed(() => this.picked().at(0));

  constructor(private readonly pairid: string) {
    this.text = inject(Drafts).open(`chat ${pairid}`, () => ({ text: signal('') })).text;
    effect(() => {
      if (this.letters.all().some(isRefused)) untracked(() => this.takeBack());
    });
  }

  sendText(talk: Conversation) {
    this.send(talk.write(this.text()));
    this.text.set('');
  }

  async pick(picture: string) {
    const { naturalWidth: width, naturalHeight: height } = await drawn(picture);
    this.picked.update(([, ...others]) => [{ picture, width, height }, ...others]);
  }

  removePhoto() {
    this.picked.update(([, ...others]) => others);
  }

  sendPhoto(talk: Conversation) {
    const photo = this.photo();
    if (!photo) return;
    this.removePhoto();
    this.send(talk.writePhoto(photo));
  }

  /** Nothing waits for it: without a network, that may take hours. */
  private send(arrival: Promise<void>) {
    void arrival.then(() => this.analytics.count('added_talk_new_message'));
  }

  private takeBack() {
    for (const { end, msg, picture, width = 0, height = 0 } of this.letters.take(this.pairid, isRefused)) {
      if (picture) this.picked.update((all) => [...all, { picture, width, height }]);
      else this.text.update((now) => [msg, now].filter(Boolean).join('\n'));
      if (end === 'refused') this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
      else void this.utilHelper.alertShow(1002);
    }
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

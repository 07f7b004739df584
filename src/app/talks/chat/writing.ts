import { computed, effect, inject, Injectable, Injector, runInInjectionContext, signal, untracked } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Drafts } from '@app/common/editing/drafts';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Conversation } from '@app/core/talk/conversation';
import { isPhoto, type Letter, Letters } from '@app/core/talk/letters';
import { UtilHelper } from '@app/core/ui/util-helper';

/** A photo of this phone for a talk. */
type Photo = { picture: string; width: number; height: number };

const isRefused = ({ end }: Letter) => end === 'refused' || end === 'photo not stored';

/** What a person writes in one talk. It outlives the page, and what is refused stands in the field again, also after a restart. */
export class Writing {
  private readonly analytics = inject(Analytics);
  private readonly letters = inject(Letters);
  private readonly utilHelper = inject(UtilHelper);

  readonly text;
  private readonly picked = signal<Photo | undefined>(undefined);
  /** Photos that couldn't be stored stay letters until they are sent again or removed: the app may be closed meanwhile. */
  private readonly returned = computed(() =>
    this.letters.all().filter((letter) => letter.pairid === this.pairid && isRefused(letter) && letter.picture),
  );
  /** One is shown before it is sent. */
  readonly photo = computed(() => this.picked() ?? this.returned().map(photoOf).at(0));
  private readonly told = new Set<string>();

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
    this.picked.set({ picture, width, height });
  }

  removePhoto() {
    const [first] = this.returned();
    if (this.picked()) this.picked.set(undefined);
    else if (first) this.letters.take(this.pairid, (letter) => letter === first);
  }

  sendPhoto(talk: Conversation) {
    const photo = this.photo();
    if (!photo) return;
    this.removePhoto();
    this.send(talk.writePhoto(photo));
  }

  /** Nothing waits for it: without a network, that may take hours. */
  private send(arrival: Promise<unknown>) {
    void arrival.then(() => this.analytics.count('added_talk_new_message'));
  }

  private takeBack() {
    for (const { msg } of this.letters.take(this.pairid, (letter) => isRefused(letter) && !isPhoto(letter))) {
      this.text.update((now) => [msg, now].filter(Boolean).join('\n'));
      this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
    }
    for (const { id } of this.returned().filter(({ id, end }) => end === 'refused' && !this.told.has(id))) {
      this.told.add(id);
      this.utilHelper.presentToast('NETWORK_DATA_ERR', 'middle');
    }
  }
}

const photoOf = ({ picture = '', width = 0, height = 0 }: Letter): Photo => ({ picture, width, height });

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

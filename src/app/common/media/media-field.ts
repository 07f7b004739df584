import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { crops, type PickedPhoto } from '@app/core/param/records/media';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Clip } from '../ui/clip';
import { Picture } from '../ui/picture';
import { LibraryHint } from './library-hint';
import { type ClipRules, MediaPick } from './pick';

/**
 * An editor's photos, or its one video, with the cards that add and remove them:
 *
 *     <app-media-field [(photos)]="photos" [(video)]="video" [clip]="clip" [locked]="sending()" />
 *
 * A single photo has `[limit]="1"`, and a class of the page may set `--card` and `--shape`.
 */
@Component({
  selector: 'app-media-field',
  imports: [Clip, IonIcon, LibraryHint, Picture, TranslatePipe],
  templateUrl: './media-field.html',
  styleUrls: ['./remove-sign.scss', './media-field.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaField {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly pick = new MediaPick();
  protected readonly ass = AppAssets;

  /** Addresses: data URLs of new photos, media addresses of those that were there before. */
  readonly photos = model<readonly string[]>([]);
  readonly video = model('');
  /** The most photos; with 0 only a video can be added. */
  readonly limit = input(3);
  /** What the card says that adds one. */
  readonly add = input<TextKey>('IMG_ADD');
  /** What photos are cropped to. */
  readonly crop = input<PickedPhoto['enterflag']>(crops.square);
  /** Lets the person add a video in place of photos. */
  readonly clip = input<ClipRules>();
  /** While the editor is sending, nothing changes. */
  readonly locked = input(false, { transform: booleanAttribute });

  constructor() {
    addIcons({ close });
  }

  protected addPhoto() {
    const add = (photo: string) => this.photos.update((photos) => [...photos, photo]);
    if (!this.locked()) void this.pick.photo(this.crop(), add);
  }

  protected addVideo(rules: ClipRules) {
    if (!this.locked()) void this.pick.video(rules, (video) => this.video.set(video));
  }

  protected removePhoto(slot: number) {
    if (this.locked()) return;
    this.utilHelper.btnFeedback();
    this.photos.update((photos) => photos.filter((_, k) => k !== slot));
  }

  protected removeVideo() {
    if (this.locked()) return;
    this.utilHelper.btnFeedback();
    this.video.set('');
  }
}

import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { LibraryHint } from '@app/common/media/library-hint';
import { MediaPick } from '@app/common/media/pick';
import { Picture } from '@app/common/ui/picture';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { crops } from '@app/core/param/records/media';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** Three photos, each with its own place: a face, a side view and the whole body. */
@Component({
  selector: 'app-photo-slots',
  imports: [IonIcon, LibraryHint, Picture, TranslatePipe],
  template: `
    <div class="row">
      @for (photo of photos(); track $index; let slot = $index) {
        <div>
          <button type="button" class="photo" [attr.aria-label]="('IMG_ADD' | translate) + ' ' + (slot + 1)" (click)="choose(slot)">
            @if (photo) {
              <app-picture [src]="photo" />
            } @else {
              <img alt="" width="56" height="56" [src]="signs[slot]" />
            }
          </button>
          @if (photo) {
            <button type="button" class="remove" [attr.aria-label]="('DELETE' | translate) + ' ' + (slot + 1)" (click)="remove(slot)">
              <ion-icon name="close" aria-hidden="true" />
            </button>
          }
        </div>
      }
    </div>
    @if (pick.refused()) {
      <app-library-hint (followed)="pick.refused.set(false)" />
    }
  `,
  styleUrls: ['../../common/media/remove-sign.scss', './photo-slots.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoSlots {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly pick = new MediaPick();
  protected readonly signs = [AppAssets.face, AppAssets.side, AppAssets.body];

  /** Addresses; an empty one stands for no photo. */
  readonly photos = model.required<readonly string[]>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected choose(slot: number) {
    if (!this.locked()) void this.pick.photo(crops.square, (photo) => this.put(slot, photo));
  }

  protected remove(slot: number) {
    if (this.locked()) return;
    this.utilHelper.btnFeedback();
    this.put(slot, '');
  }

  private put(slot: number, photo: string) {
    this.photos.update((photos) => photos.map((other, k) => (k === slot ? photo : other)));
  }

  constructor() {
    addIcons({ close });
  }
}

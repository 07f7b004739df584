import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { crops } from '@app/core/param/records/media';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { camera, checkmarkCircle, close } from 'ionicons/icons';
import type { Field } from '../forms/field';
import { Picture } from '../ui/picture';
import { LibraryHint } from './library-hint';
import { MediaPick } from './pick';

/** The one face or emblem of a profile, round; picked from the library and cropped to a square. */
@Component({
  selector: 'app-photo-field',
  imports: [IonIcon, LibraryHint, Picture, TranslatePipe],
  templateUrl: './photo-field.html',
  styleUrls: ['./remove-sign.scss', './photo-field.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoField {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly pick = new MediaPick();

  /** Takes the address of the photo. */
  readonly field = input.required<Field>();
  /** While the form is sending, nothing changes. */
  readonly locked = input(false, { transform: booleanAttribute });
  /** Whoever is new has a moment to answer the system's question before a hint comes. */
  readonly patient = input(false, { transform: booleanAttribute });

  protected readonly photo = computed(() => this.field().value());

  protected choose() {
    if (!this.locked()) void this.pick.photo(crops.square, (photo) => this.field().value.set(photo), this.patient());
  }

  protected remove() {
    if (this.locked()) return;
    this.utilHelper.btnFeedback();
    this.field().value.set('');
  }

  constructor() {
    addIcons({ camera, checkmarkCircle, close });
  }
}

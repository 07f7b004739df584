import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Picture } from '@app/common/ui/picture';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { ShopItem } from '@app/core/shop-item';
import { UtilHelper } from '@app/core/ui/util-helper';
import { mapPicture, openMap } from '@app/device/maps';

/** Stands in both coordinates of an item that has none. */
const nowhere = '1000';

/** Where an item is, on a map that leads on to the phone's own. */
@Component({
  selector: 'app-item-place',
  imports: [Picture, TranslatePipe, WrittenIn],
  template: `
    @if (lines()[0]) {
      <h2>{{ heading() | translate }}</h2>
      <address [attr.lang]="lines()[0] | writtenIn">{{ lines()[0] }}</address>
      @if (lines()[1]) {
        <address [attr.lang]="lines()[1] | writtenIn">{{ lines()[1] }}</address>
      }
      @if (place(); as place) {
        <button type="button" [attr.aria-label]="heading() | translate" (click)="show(place)"><app-picture [src]="mapPicture(place)" /></button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);

      &:empty {
        display: none;
      }
    }

    h2 {
      margin: 0 0 var(--z-space-2);
      font-size: var(--z-type-l);
    }

    address {
      font-style: normal;
    }

    button {
      aspect-ratio: 16 / 9;
      margin-top: var(--z-space-3);
      overflow: hidden;
      border-radius: var(--z-radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemPlace {
  private readonly utilHelper = inject(UtilHelper);
  readonly item = input.required<ShopItem>();
  readonly heading = input.required<TextKey>();
  protected readonly mapPicture = mapPicture;

  /** "Street 8/3rd floor" stands on two lines. */
  protected readonly lines = computed(() => /^([^/]*)\/?(.*)$/s.exec(this.item().location ?? '')!.slice(1));
  /** The latitude comes in `lng`, and the longitude in `lat`. */
  protected readonly place = computed(() => {
    const { lat = nowhere, lng = nowhere } = this.item();
    return String(lat) === nowhere && String(lng) === nowhere ? undefined : `${lng},${lat}`;
  });

  protected show(place: string) {
    this.utilHelper.btnFeedback();
    openMap(place);
  }
}

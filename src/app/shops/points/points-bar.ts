import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { optionOf, optionsOf } from '@app/common/shop-items/prices';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { applicationState } from '@app/core/order';
import type { ShopItem } from '@app/core/shop-item';
import { IonButton } from '@ionic/angular/ion-button';
import { ItemApplications } from './item-applications';

const { applied, confirmed, cancelling } = applicationState;

/** What the button says while an application is under way, by its state. */
const underWay: Partial<Record<number, TextKey>> = {
  [applied]: 'Shop_Buying_Process', [confirmed]: 'Shop_Buying_Process2', [cancelling]: 'Shop_Cancel_Process',
};

/** Applies for an item of the points shop, or leads to the application. */
@Component({
  selector: 'app-points-bar',
  imports: [IonButton, TranslatePipe],
  template: `
    <ng-content />
    @let said = state();
    @if (said || options().length) {
      <ion-button expand="block" [disabled]="applications.busy()" (click)="said ? orders.emit() : apply()">
        {{ said ?? 'Shop_Buy' | translate }}
      </ion-button>
    }
  `,
  styleUrl: '../items/bar.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PointsBar {
  protected readonly applications = inject(ItemApplications);
  readonly item = input.required<Live<ShopItem>>();
  /** Whether taps that open something count yet. */
  readonly ready = input.required<() => boolean>();
  /** The key of the chosen option; 0 before. */
  readonly chosen = input.required<number>();
  /** Someone applies without an option. */
  readonly missing = output();
  /** Someone wants to see the application. */
  readonly orders = output();

  protected readonly options = computed(() => optionsOf(this.item()()));
  protected readonly state = computed(() => underWay[Number(this.item()().orderstate)]);

  protected apply() {
    if (!this.ready()()) return;
    const option = optionOf(this.item()(), this.chosen());
    void this.applications.apply(this.item(), option);
    if (!option) this.missing.emit();
  }
}

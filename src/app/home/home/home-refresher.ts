import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Pull } from '@app/common/ui/pull';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { HomeFeed } from './home-feed';

/** Home can be pulled down once it has something to bring anew. */
@Component({
  selector: 'app-home-refresher',
  imports: [IonRefresher, IonRefresherContent, Pull],
  template: `
    <ion-refresher slot="fixed" [pullMin]="200" [pullMax]="350" [appPull]="refresh">
      <ion-refresher-content />
    </ion-refresher>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { slot: 'fixed' },
})
export default class HomeRefresher {
  private readonly feed = inject(HomeFeed);
  protected readonly refresh = () => this.feed.refresh();
}

import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { IonTabBar, IonTabButton, IonTabs } from '@ionic/angular';

/** The tab bar with its tab pages. */
@Component({
  selector: 'app-tabs',
  imports: [IonTabBar, IonTabButton, IonTabs],
  templateUrl: './tabs.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TabsPage {
  protected readonly url = signal('home');
  protected readonly tabs = ['home', 'commu', 'chall', 'spshop', 'profile'];
}

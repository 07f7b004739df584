import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton, IonContent, NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for every page that isn't built yet: says so and leads back. */
@Component({
  selector: 'app-soon',
  imports: [IonButton, IonContent, TranslatePipe],
  templateUrl: './soon.html',
  styleUrl: './soon.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SoonPage {
  private readonly nav = inject(NavController);
  /** On a tab, the tab bar leads on. */
  protected readonly stands = inject(Router).url.startsWith('/tab/');

  protected async leave() {
    if (!(await this.nav.pop())) await this.nav.navigateRoot('/tab/home', { replaceUrl: true });
  }
}

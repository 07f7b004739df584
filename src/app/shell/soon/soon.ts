import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';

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

  protected leave() {
    return this.nav.pop();
  }
}

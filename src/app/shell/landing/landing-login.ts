import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LaunchProvider } from '../start-up/launch';

/** A turn of the road: the login page or home becomes the only page. It never stays on screen. */
@Component({
  selector: 'app-landing-login',
  imports: [IonContent],
  template: `<ion-content />`,
  styleUrl: './landing.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LandingLoginPage {
  private readonly launch = inject(LaunchProvider);

  ionViewDidEnter() {
    setTimeout(() => this.launch.settle(), 30);
  }
}

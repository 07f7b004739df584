import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { LaunchProvider } from '../start-up/launch';

/** Longer than the road ever takes when all is well. */
const patience = 12_000;

/**
 * Where the start-up road stands while it checks the version and who is signed in. The page itself is empty: the logo
 * behind all pages shows through. Someone who has waited too long may ask for a new try.
 */
@Component({
  selector: 'app-landing',
  imports: [IonButton, IonContent, TranslatePipe],
  template: `
    <ion-content>
      @if (stuck()) {
        <ion-button fill="clear" (click)="retry()">{{ 'RETRY' | translate }}</ion-button>
      }
    </ion-content>
  `,
  styleUrl: './landing.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LandingPage {
  protected readonly stuck = signal(false);
  private readonly launch = inject(LaunchProvider);
  private waiting?: ReturnType<typeof setTimeout>;

  ionViewWillEnter() {
    this.retry();
  }

  ionViewWillLeave() {
    clearTimeout(this.waiting);
  }

  protected retry() {
    this.stuck.set(false);
    clearTimeout(this.waiting);
    this.waiting = setTimeout(() => this.stuck.set(true), patience);
    void this.launch.checkVersion();
  }
}

import { ChangeDetectionStrategy, Component, inject, InjectionToken, resource, signal } from '@angular/core';
import { askService } from '@app/hosted/local-service';
import type { TextKey } from '../../../language/text-key';
import { TranslatePipe } from '../../../language/translate-pipe';
import { Modals } from '../../../ui/modals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { Chosen, Kit } from '../browser-kits';

const titles: Record<Kit, TextKey> = {
  apple: 'LOGIN_AAPL',
  facebook: 'LOGIN_FB',
  google: 'LOGIN_GGP',
  kakao: 'LOGIN_KKO',
  naver: 'LOGIN_NAV',
};

/** The kit that was opened. */
export const KIT = new InjectionToken<Kit>('sign-in kit');

/** Stands in for a sign-in kit's own screen: who of the demo community is it, or is it someone new? */
@Component({
  selector: 'app-kit-chooser',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonInput, IonTitle, IonToolbar, TranslatePipe],
  templateUrl: './kit-chooser.html',
  styleUrl: './kit-chooser.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KitChooser {
  private readonly modals = inject(Modals);
  private readonly kit = inject(KIT);

  protected readonly title = titles[this.kit];
  protected readonly people = resource({
    loader: () => askService<{ people: Omit<Chosen, 'token'>[] }>('kits/people', { kit: this.kit }),
  });
  protected readonly busy = signal(false);
  protected readonly failed = signal(false);

  protected choose = (uid: string) => this.enter('choose', { uid });

  protected beNew(form: HTMLFormElement) {
    return this.enter('someone-new', Object.fromEntries(new FormData(form)));
  }

  protected close = () => this.modals.dismiss();

  private async enter(way: string, who: object) {
    if (this.busy()) return;
    this.busy.set(true);
    this.failed.set(false);
    try {
      await this.modals.dismiss(await askService<Chosen>(`kits/${way}`, { kit: this.kit, ...who }));
    } catch {
      this.failed.set(true);
    } finally {
      this.busy.set(false);
    }
  }
}

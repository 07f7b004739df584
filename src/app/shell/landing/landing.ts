import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ListRecords } from '@app/core/api/list-records';
import { AppEnvironment } from '@env';
import { IonContent } from '@ionic/angular';

@Component({
  selector: 'app-landing',
  imports: [IonContent],
  template: `
    <ion-content class="ion-padding">
      <h1>{{ greeting() }}</h1>
      @for (person of people(); track person.acctid) {
        <img [src]="photos + person.avatar" [alt]="person.nicknm" width="120" />
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LandingPage {
  private readonly httpSendProvider = inject(HttpSendProvider);
  protected readonly photos = AppEnvironment.url_profile_usr_s;
  protected readonly greeting = signal('');
  protected readonly people = signal<{ acctid: number; nicknm: string; avatar: string }[]>([]);

  constructor() {
    void this.greet();
  }

  private async greet() {
    await this.httpSendProvider.init();
    const { ver_number } = await this.httpSendProvider.send_version_check(AppEnvironment.platform, AppEnvironment.version);
    const { lists } = await this.httpSendProvider.send_artist_list('0', 0);
    this.people.set(ListRecords.ArtistRow.fromJson(lists).lists);
    this.greeting.set(`Welcome, guest (${ver_number})`);
  }
}

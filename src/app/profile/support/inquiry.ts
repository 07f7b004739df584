import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { system } from '@app/device/system';
import { IonContent } from '@ionic/angular/ion-content';
import { Letter, LetterRoad } from './letter';
import { LetterFields } from './letter-fields';

/** A person asks the team something. The team also learns on which phone it happened. */
@Component({
  selector: 'app-cs',
  imports: [ApplyBar, IonContent, LetterFields],
  template: `
    <app-apply-bar
      heading="CS_Contact" icon="send" [missing]="road.letter.missing()" [ready]="!road.sending()"
      (applied)="sendCS()" (closed)="close()"
    />
    <ion-content class="ion-padding" [scrollY]="scrolls()">
      <app-letter-fields hint="CONTACT_HOLDER" [letter]="road.letter" [locked]="road.sending()" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class InquiryPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly road = new LetterRoad('util/cs', () => new Letter());

  protected async sendCS() {
    const { name, version, model } = await system();
    const phone = `[OS / 버전]: ${name || '기타'} / ${version || '1.0'}`;
    const app = `[기기명 / 앱버전]: ${model || '알수없음'} / ${this.datahelperProvider.getAppVersion() || '1.0.0'}`;
    const comment = `${phone}   ${app}   [문의내용]: ${this.road.letter.text.value()}`;
    if (await this.road.send(comment, (form) => this.httpSendProvider.send_cs_report(form))) void this.close();
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { system } from '@app/device/system';
import { Letter, letterToTeam } from './letter';
import { LetterFields } from './letter-fields';

class Inquiry extends Letter {
  constructor(private readonly appVersion: string) {
    super();
  }

  override async written() {
    const { name, version, model } = await system();
    const phone = `[OS / 버전]: ${name || '기타'} / ${version || '1.0'}`;
    const app = `[기기명 / 앱버전]: ${model || '알수없음'} / ${this.appVersion || '1.0.0'}`;
    return { comment: `${phone}   ${app}   [문의내용]: ${this.text.value()}` };
  }
}

/** A person asks the team something. The team also learns on which phone it happened. */
@Component({
  selector: 'app-cs',
  imports: [Editor, LetterFields],
  template: `
    <app-editor heading="CS_Contact" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-letter-fields hint="CONTACT_HOLDER" [letter]="editing.form" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class InquiryPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  protected readonly editing = letterToTeam({
    editor: 'util/cs',
    form: () => new Inquiry(this.datahelperProvider.getAppVersion()),
    send: (letter) => this.httpSendProvider.send_cs_report(letter),
    sent: () => this.close(),
  });
}

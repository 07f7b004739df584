import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';

/** Tells a guest that this takes an account. */
@Component({
  selector: 'app-login-popup',
  imports: [MessageBox, TranslatePipe],
  template: `
    <app-message-box
      confirm="Go_Login"
      cancel="CANCEL"
      (confirmed)="popup.answer({ loginpage: true })"
      (cancelled)="popup.close()"
    >
      <h2>{{ 'Need_Login_Txt' | translate }}</h2>
      <p>({{ 'Need_Login_Txt2' | translate }})</p>
    </app-message-box>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPopupComponent {
  protected readonly popup = injectPopup('login');
}

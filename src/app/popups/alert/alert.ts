import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type AlertFlag, alerts } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { AppEnvironment } from '@env';
import { MessageBox } from '../message-box/message-box';

/** `help` ends in the code that the alert was opened with. */
type Message = {
  text: TextKey;
  detail?: TextKey;
  help?: 'HELP_ERR_CODE' | 'HELP_ERR_CODE2';
  button?: 'RETRY';
  tone?: 'calm';
};

const unexpected: Message = { text: 'NETWORK_DATA_ERR', help: 'HELP_ERR_CODE' };

/** `emailFound` and `resetSent` show an e-mail address instead. */
const messages: Partial<Record<AlertFlag, Message>> = {
  [alerts.failed]: unexpected,
  [alerts.pageFailed]: unexpected,
  [alerts.offline]: { text: 'NETWORK_FAIL', help: 'HELP_ERR_CODE2', button: 'RETRY' },
  [alerts.signInFailed]: { text: 'LOGIN_ERR', help: 'HELP_ERR_CODE2' },
  [alerts.blocked]: { text: 'BLOCK_USER_PERMANENT' },
  [alerts.maintenance]: { text: 'ALERT_DOWN', tone: 'calm' },
  [alerts.oldVersion]: { text: 'VERSION_CHECK_ERR', tone: 'calm' },
  [alerts.unknownAccount]: { text: 'NULL_USER_INFO', detail: 'NULL_USER_INFO2' },
  [alerts.deletedAccount]: { text: 'Deleted_User_Txt', detail: 'NULL_USER_INFO2' },
  [alerts.uploadFailed]: { text: 'Upload_Fail_Txt' },
};

/** One message with one button. Whoever opened it hears of every closing. */
@Component({
  selector: 'app-alert-popup',
  imports: [MessageBox, TranslatePipe],
  templateUrl: './alert.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertPopupComponent {
  protected readonly popup = injectPopup('alert');
  protected readonly alerts = alerts;
  protected readonly flag = this.popup.inputs.alert_flag;
  protected readonly message = messages[this.flag];
  protected readonly code = codeOf(this.popup.inputs.alert_data);
  protected readonly email = (this.popup.inputs.alert_data as { email?: string } | undefined)?.email;
  protected readonly contact = { support_mail: AppEnvironment.support_mail };
}

/** Of a failed command's answer only the number is shown. */
function codeOf(data: unknown) {
  if (typeof data !== 'object' || data === null) return data ?? '';
  const { result, status } = data as { result?: unknown; status?: unknown };
  return [result, status].find((code) => typeof code === 'number') ?? '';
}

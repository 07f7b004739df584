import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import type { YesNoFlag } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';

/** Without `confirm`, the button only agrees; without `cancel`, the other one cancels. */
type Question = { text: TextKey; detail?: TextKey; confirm?: TextKey; cancel?: TextKey; icon?: string; tone?: 'destroys' };

const destroys = { tone: 'destroys' } as const;
/** "Cancel" would be an answer to either side of such a question. */
const cancels = { confirm: 'Do_Cancel', cancel: 'Do_Keep' } as const;

const questions: Record<YesNoFlag, Question> = {
  1: { text: 'WITHDRAW_TXT', confirm: 'Do_Withdraw', ...destroys },
  2: { text: 'WITHDRAW_TXT_User', confirm: 'Do_Withdraw', ...destroys },
  3: { text: 'ACTIV_DISSOLVE_TXT', ...cancels, ...destroys },
  4: { text: 'LOGOUT_TXT', confirm: 'Logout' },
  5: { text: 'POST_DELETE_TXT', confirm: 'DELETE', ...destroys },
  6: { text: 'Talk_Unsent', confirm: 'Logout', ...destroys },
  8: { text: 'NOTICE_DELETE_TXT', confirm: 'DELETE', ...destroys },
  9: { text: 'MSG_EXIT_TXT', confirm: 'Do_Leave', ...destroys },
  15: { text: 'IMG_PERMISSION_NO2', confirm: 'Open_Settings' },
  100: { text: 'Audition_Close_Text', confirm: 'Do_End_Audition' },
  101: { text: 'Audition_Apply_Cancel_Text', ...cancels, ...destroys },
  110: { text: 'Shop_Buy_Request_Text', confirm: 'Shop_Buy' },
  111: { text: 'Shop_Buy_Cancel_Request_Text', ...cancels },
  112: { text: 'Shop_Buy_Confirm2_Text' },
  113: { text: 'Shop_Buy_Confirm3_Text' },
  114: { text: 'Shop_Buy_Cancel_Confirm_Text', ...cancels },
  1002: { text: 'Block_Txt1', detail: 'Block_Txt3', confirm: 'Block' },
  1003: { text: 'Block_Txt2', detail: 'Block_Txt4', confirm: 'Block' },
  1004: { text: 'Unblock_Txt', confirm: 'Unblock' },
  1005: { text: 'Share_Guide_Txt', confirm: 'Share' },
  1010: { text: 'Store_Review_Guide_Txt', confirm: 'Go_Store_Review', icon: AppAssets.rating },
  1020: { text: 'Vote_Confirm', confirm: 'do_election' },
};

/** Asks before a step that can't be taken back. Only a yes is an answer. */
@Component({
  selector: 'app-yes-no-popup',
  imports: [MessageBox, TranslatePipe],
  templateUrl: './yes-no.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YesNoPopupComponent {
  protected readonly popup = injectPopup('yesNo');
  protected readonly question = questions[this.popup.inputs.yesno_flag] ?? { text: '' };

  protected confirm() {
    const { yesno_flag, yesno_data } = this.popup.inputs;
    this.popup.answer({ yesno_flag, yesno_data, yesno: true });
  }
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { questions, type YesNoFlag } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';

/** Without `confirm`, the button only agrees; without `cancel`, the other one cancels. */
type Question = { text: TextKey; detail?: TextKey; confirm?: TextKey; cancel?: TextKey; icon?: string; tone?: 'destroys' };

const destroys = { tone: 'destroys' } as const;
/** "Cancel" would be an answer to either side of such a question. */
const cancels = { confirm: 'Do_Cancel', cancel: 'Do_Keep' } as const;

const wordings: Record<YesNoFlag, Question> = {
  [questions.leaveAsCompany]: { text: 'WITHDRAW_TXT', confirm: 'Do_Withdraw', ...destroys },
  [questions.leaveAsUser]: { text: 'WITHDRAW_TXT_User', confirm: 'Do_Withdraw', ...destroys },
  [questions.cancelAudition]: { text: 'ACTIV_DISSOLVE_TXT', ...cancels, ...destroys },
  [questions.signOut]: { text: 'LOGOUT_TXT', confirm: 'Logout' },
  [questions.deletePost]: { text: 'POST_DELETE_TXT', confirm: 'DELETE', ...destroys },
  [questions.signOutWithUnsent]: { text: 'Talk_Unsent', confirm: 'Logout', ...destroys },
  [questions.deleteNotice]: { text: 'NOTICE_DELETE_TXT', confirm: 'DELETE', ...destroys },
  [questions.leaveTalk]: { text: 'MSG_EXIT_TXT', confirm: 'Do_Leave', ...destroys },
  [questions.allowPhotos]: { text: 'IMG_PERMISSION_NO2', confirm: 'Open_Settings' },
  [questions.endAudition]: { text: 'Audition_Close_Text', confirm: 'Do_End_Audition' },
  [questions.withdrawApplication]: { text: 'Audition_Apply_Cancel_Text', ...cancels, ...destroys },
  [questions.apply]: { text: 'Shop_Buy_Request_Text', confirm: 'Shop_Buy' },
  [questions.cancelApplying]: { text: 'Shop_Buy_Cancel_Request_Text', ...cancels },
  [questions.confirmApplication]: { text: 'Shop_Buy_Confirm2_Text' },
  [questions.completeApplication]: { text: 'Shop_Buy_Confirm3_Text' },
  [questions.acceptCancelling]: { text: 'Shop_Buy_Cancel_Confirm_Text', ...cancels },
  [questions.blockPerson]: { text: 'Block_Txt1', detail: 'Block_Txt3', confirm: 'Block' },
  [questions.blockCompany]: { text: 'Block_Txt2', detail: 'Block_Txt4', confirm: 'Block' },
  [questions.unblock]: { text: 'Unblock_Txt', confirm: 'Unblock' },
  [questions.shareEntry]: { text: 'Share_Guide_Txt', confirm: 'Share' },
  [questions.rateApp]: { text: 'Store_Review_Guide_Txt', confirm: 'Go_Store_Review', icon: AppAssets.rating },
  [questions.vote]: { text: 'Vote_Confirm', confirm: 'do_election' },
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
  protected readonly question = wordings[this.popup.inputs.yesno_flag] ?? { text: '' };

  protected confirm() {
    const { yesno_flag, yesno_data } = this.popup.inputs;
    this.popup.answer({ yesno_flag, yesno_data, yesno: true });
  }
}

import { questions, type YesNoFlag } from '@app/core/ui/popup-kinds';
import { renderPopup } from '../popup.testing';
import { YesNoPopupComponent } from './yes-no';

it.each<[YesNoFlag, string, string, string?]>([
  [questions.leaveAsCompany, 'Are you sure you want to withdraw?', 'Withdraw'],
  [questions.leaveAsUser, 'Are you sure to withdraw?', 'Withdraw'],
  [questions.cancelAudition, 'Are you sure you want to cancel your audition?', 'Yes, cancel', 'Keep it'],
  [questions.signOut, 'Are you sure you want to log out?', 'Log out'],
  [questions.deletePost, 'Are you sure you want to delete the post?', 'Delete'],
  [questions.deleteNotice, 'Are you sure you want to delete the notice?', 'Delete'],
  [questions.leaveTalk, 'Are you sure you want to leave?', 'Leave'],
  [questions.allowPhotos, 'Allow Zelvoria to access your [Photos] in your device setting.', 'Open settings'],
  [questions.endAudition, 'Are you sure you want to end the audition?', 'End audition'],
  [questions.withdrawApplication, 'Are you sure you want to cancel your audition application?', 'Yes, cancel', 'Keep it'],
  [questions.apply, 'Would you like to apply for this service?', 'Apply'],
  [questions.cancelApplying, 'Are you sure to cancel the application?', 'Yes, cancel', 'Keep it'],
  [questions.confirmApplication, 'Would you like to confirm this booking?', 'Confirm'],
  [questions.completeApplication, 'Do you want to complete the application?', 'Confirm'],
  [questions.acceptCancelling, 'Would you like to cancel the application?', 'Yes, cancel', 'Keep it'],
  [questions.blockPerson, '(Challenges and post are also blocked.)', 'Block'],
  [questions.blockCompany, '(Auditions will also be blocked.)', 'Block'],
  [questions.unblock, 'Are you sure you want to unblock?', 'Unblock'],
  [questions.shareEntry, 'Share your content and get more Picks!', 'Share'],
  [questions.rateApp, 'Please recommend a good experience in Zelvoria to other users!', 'App Rating'],
  [questions.vote, 'Will you vote for this option?', 'Vote'],
])('question %i ends in "%s"', async (yesno_flag, end, confirm, cancel = 'Cancel') => {
  const { popup, texts, press } = renderPopup('yesNo', YesNoPopupComponent, { yesno_flag, yesno_data: 42 });
  expect(texts('h2, p').at(-1)).toContain(end);
  expect(texts('ion-button')).toEqual([cancel, confirm]);
  press(confirm);
  press(confirm);
  expect(await popup.answered).toEqual({ yesno_flag, yesno_data: 42, yesno: true });
});

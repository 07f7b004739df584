import type { YesNoFlag } from '@app/core/ui/popup-kinds';
import { renderPopup } from '../popup-testing';
import { YesNoPopupComponent } from './yes-no';

it.each<[YesNoFlag, string, string, string?]>([
  [1, 'Are you sure you want to withdraw?', 'Withdraw'],
  [2, 'Are you sure to withdraw?', 'Withdraw'],
  [3, 'Are you sure you want to cancel your audition?', 'Yes, cancel', 'Keep it'],
  [4, 'Are you sure you want to log out?', 'Log out'],
  [5, 'Are you sure you want to delete the post?', 'Delete'],
  [8, 'Are you sure you want to delete the notice?', 'Delete'],
  [9, 'Are you sure you want to leave?', 'Leave'],
  [15, 'Allow Zelvoria to access your [Photos] in your device setting.', 'Open settings'],
  [100, 'Are you sure you want to end the audition?', 'End audition'],
  [101, 'Are you sure you want to cancel your audition application?', 'Yes, cancel', 'Keep it'],
  [110, 'Would you like to apply for this service?', 'Apply'],
  [111, 'Are you sure to cancel the application?', 'Yes, cancel', 'Keep it'],
  [112, 'Would you like to confirm this booking?', 'Confirm'],
  [113, 'Do you want to complete the application?', 'Confirm'],
  [114, 'Would you like to cancel the application?', 'Yes, cancel', 'Keep it'],
  [1002, '(Challenges and post are also blocked.)', 'Block'],
  [1003, '(Auditions will also be blocked.)', 'Block'],
  [1004, 'Are you sure you want to unblock?', 'Unblock'],
  [1005, 'Share your content and get more Picks!', 'Share'],
  [1010, 'Please recommend a good experience in Zelvoria to other users!', 'App Rating'],
  [1020, 'Will you vote for this option?', 'Vote'],
])('question %i ends in "%s"', async (yesno_flag, end, confirm, cancel = 'Cancel') => {
  const { popup, texts, press } = renderPopup('yesNo', YesNoPopupComponent, { yesno_flag, yesno_data: 42 });
  expect(texts('h2, p').at(-1)).toContain(end);
  expect(texts('ion-button')).toEqual([cancel, confirm]);
  press(confirm);
  press(confirm);
  expect(await popup.answered).toEqual({ yesno_flag, yesno_data: 42, yesno: true });
});

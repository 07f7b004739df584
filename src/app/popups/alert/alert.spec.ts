import { type AlertFlag, alerts } from '@app/core/ui/popup-kinds';
import { renderPopup } from '../popup.testing';
import { AlertPopupComponent } from './alert';

const contact = "Please contact 'Customer Support' or help@zelvoria.example for unsolved errors.";
const contact2 = `If the problem persists even with a normal network connection, p${contact.slice(1)}`;
const again = 'Unexpected problem occurred. Please try again later.';

it.each<[AlertFlag, unknown, string[], string]>([
  [alerts.failed, 416, [again, `${contact}416`], 'Confirm'],
  [alerts.failed, { result: 300, lists: [] }, [again, `${contact}300`], 'Confirm'],
  [alerts.failed, { lists: [] }, [again, contact], 'Confirm'],
  [alerts.pageFailed, 10020, [again, `${contact}10020`], 'Confirm'],
  [alerts.offline, 10001, ['The network is temporarily unstable. Please check the network status and try again.', `${contact2}10001`], 'Retry'],
  [alerts.signInFailed, 10010, ['A login problem occurred.', `${contact2}10010`], 'Confirm'],
  [alerts.blocked, undefined, ['Restricted account due to policy violation/s.'], 'Confirm'],
  [alerts.maintenance, undefined, ['Maintenance in progress.'], 'Confirm'],
  [alerts.oldVersion, undefined, ["Updated version is now available. Please click the 'Confirm' to move to the Store."], 'Confirm'],
  [alerts.unknownAccount, undefined, ['User information changed or failed to get login information.', '(Please log in again to solve the problem)'], 'Confirm'],
  [alerts.deletedAccount, undefined, ['This account has been deleted.', '(Please log in again to solve the problem)'], 'Confirm'],
  [alerts.emailFound, { email: 'a@b.kr' }, ['Email Information', 'a@b.kr'], 'Confirm'],
  [alerts.resetSent, { email: 'a@b.kr', result: true }, ['a@b.kr', 'Please check your email to view the password reset link.'], 'Confirm'],
  [alerts.uploadFailed, undefined, ['Network connection seems unstable. The upload processing failed.'], 'Confirm'],
  [7 as AlertFlag, undefined, [], 'Confirm'],
])('alert %i of %j', (alert_flag, alert_data, lines, button) => {
  const { texts } = renderPopup('alert', AlertPopupComponent, { alert_flag, alert_data });
  expect(texts('h2, p')).toEqual(lines);
  expect(texts('ion-button')).toEqual([button]);
});

import type { Type } from '@angular/core';
import { auditionSorts, messageChoices, missing, type PopupInputs, type PopupKind, shopSorts, sortable } from '@app/core/ui/popup-kinds';
import { LoginPopupComponent } from './login/login';
import { CopyHelperComponent } from './message-options/message-options';
import { PermiPopupComponent } from './permission/permission';
import { renderPopup } from './popup.testing';
import { SortHelperComponent } from './sort/sort';

const asks = <K extends PopupKind>(kind: K, component: Type<unknown>, inputs: PopupInputs<K>, choice: string, answer: object) =>
  [choice, answer, () => renderPopup<PopupKind>(kind, component, inputs)] as const;

it.each([
  asks('login', LoginPopupComponent, {}, 'Sign in', { loginpage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: missing.profile }, 'Profile Registration', { permipage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: missing.phone }, 'Phone Authentication', { permipage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: missing.talent }, 'Register', { permipage: true }),
  asks('sort', SortHelperComponent, { flag: sortable.auditions }, 'By Popularity', { flag: auditionSorts.popular }),
  asks('sort', SortHelperComponent, { flag: sortable.curations }, 'By Due Date', { flag: auditionSorts.endingFirst }),
  asks('sort', SortHelperComponent, { flag: sortable.pointsShop }, 'Most review', { flag: shopSorts.mostReviewed }),
  asks('sort', SortHelperComponent, { flag: sortable.pointsShop }, 'By high SP', { flag: shopSorts.dearest }),
  asks('sort', SortHelperComponent, { flag: sortable.store }, '낮은 가격순', { flag: shopSorts.cheapest }),
  asks('messageOptions', CopyHelperComponent, { trans: false }, 'Copy', { flg: messageChoices.copy }),
  asks('messageOptions', CopyHelperComponent, { trans: false }, 'Translate', { flg: messageChoices.translate }),
  asks('messageOptions', CopyHelperComponent, { trans: true }, 'Original Text', { flg: messageChoices.translate }),
])('"%s" answers %o', async (choice, answer, render) => {
  const { popup, press } = render();
  press(choice);
  expect(await Promise.race([popup.answered, new Promise((done) => setTimeout(done, 50))])).toEqual(answer);
});

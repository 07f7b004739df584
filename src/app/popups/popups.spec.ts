import type { Type } from '@angular/core';
import type { PopupInputs, PopupKind } from '@app/core/ui/popup-kinds';
import { LoginPopupComponent } from './login/login';
import { CopyHelperComponent } from './message-options/message-options';
import { PermiPopupComponent } from './permission/permission';
import { renderPopup } from './popup-testing';
import { SortHelperComponent } from './sort/sort';

const asks = <K extends PopupKind>(kind: K, component: Type<unknown>, inputs: PopupInputs<K>, choice: string, answer: object) =>
  [choice, answer, () => renderPopup<PopupKind>(kind, component, inputs)] as const;

it.each([
  asks('login', LoginPopupComponent, {}, 'Sign in', { loginpage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: 1 }, 'Profile Registration', { permipage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: 2 }, 'Phone Authentication', { permipage: true }),
  asks('permission', PermiPopupComponent, { permi_flg: 3 }, 'Register', { permipage: true }),
  asks('sort', SortHelperComponent, { flag: 1 }, 'By Popularity', { flag: 3 }),
  asks('sort', SortHelperComponent, { flag: 2 }, 'By Due Date', { flag: 2 }),
  asks('sort', SortHelperComponent, { flag: 5 }, 'Most review', { flag: 5 }),
  asks('sort', SortHelperComponent, { flag: 5 }, 'By high SP', { flag: 3 }),
  asks('sort', SortHelperComponent, { flag: 6 }, '낮은 가격순', { flag: 2 }),
  asks('messageOptions', CopyHelperComponent, { trans: false }, 'Copy', { flg: 2 }),
  asks('messageOptions', CopyHelperComponent, { trans: false }, 'Translate', { flg: 4 }),
  asks('messageOptions', CopyHelperComponent, { trans: true }, 'Original Text', { flg: 4 }),
])('"%s" answers %o', async (choice, answer, render) => {
  const { popup, press } = render();
  press(choice);
  expect(await Promise.race([popup.answered, new Promise((done) => setTimeout(done, 50))])).toEqual(answer);
});

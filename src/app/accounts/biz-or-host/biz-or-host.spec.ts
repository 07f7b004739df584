import { TestBed } from '@angular/core/testing';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import BizOrHostPage from './biz-or-host';

const fresh = { masterid: '', logintype: 2, email: '', bizflg: 1 };

it.each([
  ['whoever is signed in goes on with their address', 'mina', { masterid: 'mina', logintype: 2, email: 'mina@a.kr', bizflg: 2 }],
  ['someone else begins anew', 'joon', fresh],
  ['after a sign-out it begins anew', '', fresh],
])('%s', async (_, uid, record) => {
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: NavController, useValue: { navigateRoot } },
      { provide: UtilHelper, useValue: { btnFeedback: vi.fn() } },
    ],
  });
  const param = TestBed.inject(ParamProvider);
  TestBed.inject(DatahelperProvider).uid = uid;
  param.bizorhost = { flg: 2, masterid: 'mina', email: 'mina@a.kr' };

  const page = TestBed.createComponent(BizOrHostPage);
  await page.whenStable();
  page.nativeElement.querySelector('.body button').click();
  await vi.waitFor(() => expect(param.bizorhost.flg).toBe(0));
  expect(param.create_biz).toEqual(record);
  expect(navigateRoot).toHaveBeenCalledWith('/create/biz', { replaceUrl: true });
});

it('signs out whoever closes it without a kind of account, since there is nothing to go back to', async () => {
  const doResetAndLaunch = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: NavController, useValue: {} },
      { provide: UtilHelper, useValue: { btnFeedback: vi.fn(), doResetAndLaunch } },
    ],
  });
  TestBed.inject(DatahelperProvider).uid = 'mina';
  TestBed.inject(ParamProvider).bizorhost = { flg: 2, masterid: 'mina', email: 'mina@a.kr' };
  const page = TestBed.createComponent(BizOrHostPage);
  await page.whenStable();
  page.nativeElement.querySelector('.back').click();
  expect(doResetAndLaunch).toHaveBeenCalledOnce();
});

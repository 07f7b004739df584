import { ChangeDetectionStrategy, Component, effect, inject, output, viewChild } from '@angular/core';
import { Analytics } from '../analytics/analytics';
import type { EventName } from '../analytics/events';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { phoneVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { dialCodes } from '../forms/countries';
import { TapField } from '../forms/tap-field';
import { TextField } from '../forms/text-field';
import { PhoneCheck } from './phone-check';

/** The phone check as a form: a number, then the code that came by SMS. */
@Component({
  selector: 'app-phone-form',
  imports: [IonButton, TapField, TextField, TranslatePipe],
  templateUrl: './phone-form.html',
  styleUrl: './phone-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneForm {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  private readonly param = inject(ParamProvider);
  protected readonly check = new PhoneCheck();
  private readonly codeField = viewChild<TextField>('code');

  /** The number is the person's own: the dial code and the digits, without "+". */
  readonly verified = output<string>();

  constructor() {
    // The message arrives while the person waits at the field for its code.
    effect(() => {
      if (this.check.step() === 'code') void this.codeField()?.focus();
    });
  }

  protected async chooseCountry() {
    const { country: chosen } = this.check;
    const { locale_ui } = this.param;
    const answer = await this.utilHelper.openPopup('choice', { title: 'Country_Code', options: dialCodes(locale_ui()), chosen: chosen() });
    if (answer) this.check.choose(answer.value);
  }

  protected async ask(asking: Promise<boolean>) {
    if (await asking) this.report('verify_try_phone_num');
  }

  protected async verifyPhone() {
    if (!(await this.check.verifyPhone())) return;
    this.datahelperProvider.setPhoneFlg(phoneVerified);
    this.report('verified_phone_num');
    this.verified.emit(this.check.number().slice(1));
  }

  /** Reports leave the house, so they carry the last four digits only. */
  private report(event: EventName) {
    const phone = this.check.number().replace(/\d(?=\d{4})/g, '*');
    this.analytics.count(event, { phone });
  }
}

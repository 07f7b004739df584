import { computed, Directive, inject, InjectionToken, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Field, missing, textsOf } from '@app/common/forms/field';
import { filled, isAddress, isCompanyName, isEmail, isNumber } from '@app/common/forms/rules';
import { TextField } from '@app/common/forms/text-field';
import { PhotoField } from '@app/common/media/photo-field';
import { Page } from '@app/common/page/page';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { signUpSteps } from '@app/core/param/records/accounts';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonContent } from '@ionic/angular/ion-content';
import { Consent } from './consent';
import { EmailAccount } from './email-account';
import { SendButton } from './send-button';
import { SignupFlow } from './signup-flow';

/** What the pages' one template is made of. */
export const companyParts = [Consent, EmailAccount, IonContent, PhotoField, SendButton, TextField, TranslatePipe];

/** Where the words for an agency and for a host differ. */
const words = {
  biz: { title: 'New_Biz_Profile', name: 'Biz_Name', address: 'Biz_Locate', confirm: 'New_Biz_Profile_Confirm', mailed: 'Mail_Verify_Txt2' },
  host: { title: 'New_Host_Profile', name: 'Host_Name', address: 'Address', confirm: 'New_Host_Profile_Confirm', mailed: 'Mail_Verify_Txt4' },
} as const;

/** Which of the two a page signs up. */
export const COMPANY = new InjectionToken<keyof typeof words>('company');

/**
 * The sign-up of agencies and hosts: first an address and a password, then the profile. Whoever comes back after the
 * first step continues with the second.
 */
@Directive()
export abstract class CompanyPage extends Page<'create/biz' | 'create/host'> {
  protected readonly accttype = inject(COMPANY);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly words = words[this.accttype];
  protected readonly logo = AppAssets.logo_login;
  protected readonly flow = new SignupFlow(this.accttype);

  protected readonly steps = signUpSteps;
  protected readonly step = signal('bizflg' in this.record ? this.record.bizflg : this.record.hostflg);
  protected readonly email_empty_flg = signal(!this.record.email);
  protected readonly form = {
    email: new Field((text) => !this.email_empty_flg() || isEmail(text), this.record.email),
    name: new Field(isCompanyName),
    regnum: new Field(isNumber),
    ceo: new Field(filled),
    phone: new Field(isNumber),
    address: new Field(isAddress),
  };

  protected readonly missing = computed(() => {
    const { name, regnum, ceo, phone, address, email } = this.form;
    const { words } = this;
    return missing({
      Img: this.flow.photo, [words.name]: name, Biz_Number: regnum, Biz_Leadername: ceo, Biz_Callnumber: phone, [words.address]: address, EMAIL: email,
    });
  });

  constructor() {
    super();
    inject(Analytics).note(`create_enter_${this.accttype}`, { masterid: this.record.masterid });
  }

  /** The mail that verifies the address can wait until the profile is done. */
  protected goOn(email: string) {
    this.form.email.value.set(email);
    this.email_empty_flg.set(!email);
    this.step.set(signUpSteps.profile);
    this.utilHelper.presentToast(this.words.mailed, 'middle');
  }

  protected async create() {
    const { name, regnum } = this.form;
    const profile = textsOf(this.form);
    if (this.email_empty_flg()) this.datahelperProvider.social_email = profile.email;
    await this.flow.send(
      (photo) => ({
        masterid: this.datahelperProvider.uid,
        uuid: this.flow.uuid(),
        ...profile,
        photo,
        authtype: this.record.logintype,
        platform: this.flow.platform,
        accttype: this.accttype,
      }),
      { 204: { field: name, why: 'bizname_DUPL_ERR' }, 340: { field: regnum, why: 'Regnum_DUPL_ERR' } },
    );
    if (this.missing().length) void this.scrollToTop();
  }
}

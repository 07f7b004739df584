import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { ChoiceField } from '@app/common/forms/choice-field';
import { nationalities } from '@app/common/forms/countries';
import { Field, textsOf } from '@app/common/forms/field';
import { LookField } from '@app/common/forms/look-field';
import { MissingNote } from '@app/common/forms/missing-note';
import { RankedChoice } from '@app/common/forms/ranked-choice';
import { isEmail, isNickname, isOldEnough } from '@app/common/forms/rules';
import { TapField } from '@app/common/forms/tap-field';
import { TextField } from '@app/common/forms/text-field';
import { PhotoField } from '@app/common/media/photo-field';
import { Page } from '@app/common/page/page';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { offeredTalents } from '@app/core/static/categories';
import { downloadPicture } from '@app/device/download-picture';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, checkmarkCircle } from 'ionicons/icons';
import { Consent } from '../sign-up/consent';
import { SignupFlow } from '../sign-up/signup-flow';
import { Referrer } from './referrer';

/** The parts of the form that only open on a tap. */
const optional = { country: 'Opt_Country', genre: 'Opt_Cat', look: 'Opt_My', friend: 'Opt_Friend' };
type Optional = keyof typeof optional;

const chosen = (none: string) => (value: string) => value !== none;

/** A person whom a sign-in kit has vouched for makes their account. */
@Component({
  selector: 'app-create-usr',
  imports: [
    ChoiceField, Consent, IonButton, IonContent, IonIcon, LookField, MissingNote, PhotoField, RankedChoice, Referrer, TapField, TextField, TranslatePipe,
  ],
  templateUrl: './create-usr.html',
  styleUrl: '../sign-up/form-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CreateUsrPage extends Page<'create/usr'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly countries = viewChild<ChoiceField>('countries');
  private readonly looks = viewChild<LookField>('looks');

  protected readonly flow = new SignupFlow('usr');
  protected readonly create_usr_form = {
    // A provider's own address is right, whatever it looks like.
    email: new Field(this.record.email ? undefined : isEmail, this.record.email),
    nicknm: new Field(isNickname),
    birth: new Field(chosen('')),
    sex: new Field(chosen('0'), '0'),
    country: new Field(chosen('na'), 'na'),
    look: new Field(chosen('na'), 'na'),
    friend: new Field(chosen('')),
  };
  protected readonly email_empty_flg = !this.record.email;

  protected readonly sexes = this.param.sex_code.map(({ txt, code }) => ({ text: txt, value: code }));
  protected readonly nationalities = nationalities(this.param.locale_ui());
  protected readonly categories = offeredTalents;
  protected readonly genres = signal<readonly number[]>([]);

  protected readonly sections = Object.entries(optional) as [Optional, TextKey][];
  protected readonly open = signal<readonly Optional[]>([]);
  private birth14 = false;

  /** What the account can't do without: the names of the fields, and what they say when they are missing. */
  private readonly needed: { field: Field; name: TextKey; why: TextKey }[] = [
    { field: this.flow.photo, name: 'Img', why: 'Need_Vaild_Image' },
    { field: this.create_usr_form.nicknm, name: 'Nickname', why: 'Need_Vaild_Name' },
    { field: this.create_usr_form.birth, name: 'Usr_Birth', why: 'Need_Vaild_Birth' },
    { field: this.create_usr_form.email, name: 'EMAIL', why: 'Need_Vaild_Email' },
  ];
  private readonly missing = computed(() => this.needed.filter(({ field }) => !field.valid()));
  protected readonly missingNames = computed(() => this.missing().map(({ name }) => name));

  constructor() {
    super();
    addIcons({ add, checkmarkCircle });
    this.analytics.note('create_enter_user', { masterid: this.record.masterid });
    this.timers.after(400, () => this.askBirthday());
    if (this.record.photoURL) void this.takeOver(this.record.photoURL);
  }

  /** The provider's photo of the person, unless they have chosen one meanwhile. */
  private async takeOver(address: string) {
    const photo = await downloadPicture(address).catch(() => '');
    this.flow.photo.value.update((own) => own || photo);
  }

  protected async askBirthday() {
    const answer = await this.utilHelper.openPopup('birthDate', {});
    if (!answer) return;
    const { getDateStringWithoutTZDatepicker14: digits } = this.datahelperProvider;
    this.create_usr_form.birth.value.set(answer.date.slice(0, 4));
    this.birth14 = !isOldEnough(answer.date.replaceAll('-', ''), digits(new Date()));
    if (!this.birth14) return;
    this.utilHelper.presentToastLong('Birth_Txt3', 'middle');
    this.timers.after(400, () => this.flow.leaveAsGuest());
  }

  protected optClick(section: Optional) {
    this.open.update((open) => [...open, section]);
    this.timers.after(400, () => ({ country: this.countries, look: this.looks })[section as 'country' | 'look']?.()?.choose());
  }

  protected async createUsr() {
    if (this.missing().length) return this.complain();
    if (this.birth14) return;
    const { nicknm } = this.create_usr_form;
    const { email, birth, country, sex, look, friend } = textsOf(this.create_usr_form);
    if (this.email_empty_flg) this.datahelperProvider.social_email = email;
    await this.flow.send(
      (avatar) => ({
        masterid: this.record.masterid,
        uuid: this.flow.uuid(),
        email,
        nicknm: nicknm.value(),
        avatar,
        birth: Number(birth),
        country,
        authtype: this.datahelperProvider.social_type,
        platform: this.flow.platform,
        sex,
        accttype: 'usr',
        genre: this.genres().join(',') || 'na',
        look,
        friend,
      }),
      { 204: { field: nicknm, why: 'NICKNAME_DUPL_ERR' } },
    );
    if (this.missing().length) void this.scrollToTop();
  }

  private complain() {
    for (const { field, why } of this.missing()) field.refuse(field.refused() ?? why);
    return this.scrollToTop();
  }
}

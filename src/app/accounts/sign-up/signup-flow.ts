import { inject, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Field } from '@app/common/forms/field';
import { filled } from '@app/common/forms/rules';
import { MediaUpload } from '@app/common/media/upload';
import { busyWhile, oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { SignUpReply } from '@app/core/api/replies';
import { type Print, printOf } from '@app/core/api/trace';
import { inBackground } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { launchPopup, ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { systems } from '@app/core/static/systems';
import { alerts } from '@app/core/ui/popup-kinds';
import { arrivals } from '@app/core/ui/sign-out';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard, leaving } from '@app/device/keyboard';
import { Settings } from '@app/device/settings';
import { deviceId } from '@app/device/system';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import { originOf } from './origin';

const company = { folder: 'profile-biz', welcome: 'Biz_Profile_Created', login: arrivals.companyLogin } as const;

/** Where the kinds of account differ; `login` is where someone is sent who may not have one yet. */
const kinds = {
  usr: { folder: 'profile-usr', welcome: 'User_Profile_Created', login: arrivals.login, event: 'created_user' },
  biz: { ...company, event: 'created_biz' },
  host: { ...company, event: 'created_host' },
} as const;

const turnedAway: Record<number, TextKey | undefined> = {
  217: 'Create_Limit_Device_Txt',
  218: 'Create_Limit_Day_Txt',
};

/** How long home may wait for the media host to make the small photo. */
const preparing = 4000;

type Form<C extends 'send_signup_usr' | 'send_signup_biz'> = Parameters<HttpSendProvider[C]>[0];
/** What a sign-up carries. A user has `nicknm` and `avatar`, an agency or a host `name` and `photo`. */
type NewAccount =
  | (Form<'send_signup_usr'> & { accttype: 'usr' })
  | (Form<'send_signup_biz'> & { accttype: 'biz' | 'host' });

/** The fields whose entries the back end may refuse, by its answer, and what the person is told then. */
type Refusals = Record<number, { field: Field; why: TextKey } | undefined>;

/**
 * The way from a filled-in form to home. A photo is stored before the account is asked for; whatever is refused or
 * fails, the form stays as it is and can be sent again.
 */
export class SignupFlow {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly settings = inject(Settings);
  private readonly hosted = inject(Hosted);
  private readonly navigation = inject(NavController);
  private readonly kind;
  private readonly media;

  readonly photo = new Field(filled);
  readonly sending = signal(false);
  /** The back end counts sign-ups by device, so forms appear once it is known. */
  readonly uuid = signal('');
  readonly platform = this.param.mode() === 'ios' ? systems.ios : systems.android;

  private masterid = '';

  /** Whoever thinks of another name after a lost reply is known by that one. */
  private readonly signingUp = new Deed<NewAccount, SignUpReply, undefined, Print>('sign-up', {
    send: (account) => this.ask(account),
    brings: 'acctid',
    // Nobody learns from the phone how old someone is.
    keep: (account) => printOf(JSON.stringify(account)),
    find: async () => {
      const { acctid } = await this.httpSendProvider.send_check_firebase_uid(this.masterid);
      return acctid ? { result: 200, acctid } : undefined;
    },
    follow: async ({ made: { acctid } }, account) => ({ acctid, ...(await this.change(account, Number(acctid))) }),
  });

  constructor(accttype: keyof typeof kinds) {
    this.kind = kinds[accttype];
    this.media = new MediaUpload(this.kind.folder);
    void this.knowDevice();
    void busyWhile(this.learnCountry());
  }

  /** Sends the account that `build` makes with the name of the stored photo. */
  async send(build: (photo: string) => NewAccount, refusals: Refusals) {
    if (hideKeyboard()) await wait(leaving);
    await oneAtATime(this.sending, () => this.submit(build, refusals));
  }

  private async submit(build: (photo: string) => NewAccount, refusals: Refusals) {
    await this.utilHelper.loadingProgress2();
    const [photo] = (await this.media.photos([this.photo.value()])) ?? [];
    if (!photo) {
      await this.utilHelper.loadingEnd();
      return this.utilHelper.alertShow(alerts.uploadFailed);
    }
    const account = build(photo);
    this.masterid = account.masterid;
    const signingUp = this.signUp(account, photo);
    await busyWhile(signingUp);
    await this.utilHelper.loadingEnd();
    const { result = 200, acctid } = await signingUp;

    if (result === 200) return this.enter(Number(acctid), account, photo);
    const exit = turnedAway[result];
    if (exit) return this.turnAway(exit);
    const { field, why = 'NETWORK_DATA_ERR' } = refusals[result] ?? {};
    if (field) return field.refuse(why);
    this.utilHelper.presentToast(why, 'middle');
  }

  /** Completes once the new person can be seen. */
  private async signUp(account: NewAccount, photo: string) {
    const reply = (await this.signingUp.do(account))!;
    if (!refused(reply)) await Promise.race([loaded(this.addressOf(photo)), wait(preparing)]);
    return reply;
  }

  private ask(account: NewAccount) {
    if (account.accttype === 'usr') return this.httpSendProvider.send_signup_usr(account);
    return this.httpSendProvider[account.accttype === 'biz' ? 'send_signup_biz' : 'send_signup_host'](account);
  }

  /** What the account's own editor can change of it. "na" stands for nothing. */
  private change(account: NewAccount, acctid: number) {
    if (account.accttype === 'usr') {
      const { avatar, birth, sex, country } = account;
      const nicknm = String(account.nicknm);
      const [genre, look] = [account.genre, account.look].map((chosen) => (chosen === 'na' ? '' : String(chosen)));
      return this.httpSendProvider.send_profile_modify_usr_basic({ acctid, nicknm, avatar, birth, sex, country, genre, look });
    }
    const { name, photo, address, ceo, phone, regnum } = account;
    const command = account.accttype === 'biz' ? 'send_profile_modify_biz' : 'send_profile_modify_host';
    return this.httpSendProvider[command]({ acctid, name, photo, address, ceo, phone, regnum });
  }

  /** Goes on without an account. */
  leaveAsGuest() {
    this.param.guest_login_close.set(false);
    return this.utilHelper.doResetAndLaunch(arrivals.home);
  }

  /** Says why there can be no account now, and leads to the sign-in. */
  turnAway(why: TextKey) {
    this.param.guest_login_close.set(false);
    this.utilHelper.presentToast(why, 'middle');
    return this.utilHelper.doResetAndLaunch(this.kind.login);
  }

  private async enter(acctid: number, account: NewAccount, photo: string) {
    const { masterid, uuid, email } = account;
    const [nicknm, country] = account.accttype === 'usr' ? [account.nicknm, account.country] : [account.name];
    const session = this.datahelperProvider;
    this.utilHelper.presentToast(this.kind.welcome, 'middle');
    this.param.guest_login_close.set(false);
    // The welcome has home to itself: the invitation comes with the next start.
    this.param.home_main_ui = launchPopup.isOver;

    // Talks are open to whoever has an account, as their sign-in says.
    this.hosted.auth().then((auth) => auth.refresh()).catch((error) => console.warn('sign-in not renewed', error));
    session.setMyAcctId(acctid);
    session.setMyName(nicknm);
    if (country) session.setCountryStr(country);
    const identity = { masterid, acctid, nicknm, photofile: photo, email, uuid };
    for (const [key, value] of Object.entries(identity)) await this.settings.set(key, value);
    await session.setAcctTypeFromLocal(account.accttype);

    this.analytics.note(this.kind.event, { acctid, masterid });
    this.fcm.abrSignUp(masterid, acctid, account.accttype);
    if (account.accttype === 'usr') {
      const { origin, socialtype } = originOf(this.param);
      this.analytics.note(`created_user_${origin}`, { acctid, masterid, socialtype });
      this.fcm.abrLog('created_user', origin, socialtype, 0);
    }
    // Leads home, or to what the person had come for.
    await this.navigation.navigateRoot('/landing/login', { replaceUrl: true });
  }

  private async knowDevice() {
    this.datahelperProvider.uuid = await deviceId();
    this.uuid.set(this.datahelperProvider.uuid);
  }

  /** Home shows what is made for the country. */
  private async learnCountry() {
    const { get_login_countrycd, set_login_countrycd } = this.datahelperProvider;
    if (get_login_countrycd()) return;
    const { country, countrycd } = await inBackground(() => this.httpSendProvider.send_get_countrycd());
    set_login_countrycd(country || countrycd || '');
  }

  private addressOf(photo: string) {
    return `${AppEnvironment.media_url}/${this.kind.folder}/s/${photo}`;
  }
}

/** A picture that can't be shown yet never counts as loaded. */
const loaded = (address: string) =>
  new Promise<void>((resolve) => {
    const picture = new Image();
    picture.onload = () => resolve();
    picture.src = address;
  });

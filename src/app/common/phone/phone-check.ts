import { computed, DestroyRef, inject, signal } from '@angular/core';
import { isUnanswered } from '@app/core/api/calls';
import { type Reply, refused } from '@app/core/api/command';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { printOf } from '@app/core/api/trace';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import { phoneVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Field } from '../forms/field';
import { isNumber, isSmsCode } from '../forms/rules';
import { Timers } from '../page/timers';
import { SessionStart } from '../session/session-start';

/** A code is good for five minutes, in seconds; whoever has none after half a minute is offered another. */
const lifetime = 300;
const patience = 30;

/** Proves that a phone is in the person's hands: a number goes out, a code comes by SMS and is typed back. */
export class PhoneCheck {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly session = inject(SessionStart);
  private readonly timers = new Timers();
  private readonly contry_code = inject(ParamProvider).contry_code;

  readonly phone = new Field(isNumber);
  readonly code = new Field(isSmsCode);
  /** The chosen dial code. */
  readonly select_code = signal(this.usualCode());
  /** Its country. A dial code that several share stands for the first of them. */
  readonly country = computed(() => this.contry_code.find(({ code }) => code === this.select_code())?.code_str ?? 'KR');
  /** The number as it is dialled from anywhere. */
  readonly number = computed(() => `+${this.select_code()}${this.phone.value()}`);

  /** Where the check stands. The number can only be changed in the first step. */
  readonly step = signal<'number' | 'asking' | 'code' | 'checking' | 'done'>('number');
  /** The last code was wrong. */
  readonly req_fail = signal(false);
  /** It is time to offer another code. */
  readonly help_ui = signal(false);
  /** The time that is left, or the key of the text that says that it is over. */
  readonly req_cnt = signal('');
  private stopCountdown?: () => void;

  /** A code counts once. That it did is known where the account had no proven number before. */
  private readonly proving = new Deed<string, Reply, boolean>('phone', {
    send: (phone) => this.httpSendProvider.send_verify_phone_twilio({ uid: this.datahelperProvider.uid, phone, pincode: this.code.value() }),
    before: async () => this.datahelperProvider.getPhoneFlg() === phoneVerified,
    find: async (phone, hadOne) => {
      if (hadOne || phone !== printOf(this.number()) || !this.datahelperProvider.getMyAcctId()) return undefined;
      const { phoneflg } = await this.session.begin();
      return Number(phoneflg) === phoneVerified ? { result: 200 } : undefined;
    },
  });

  /** `notSent` is told when no code can be sent; a page that says so itself gives none. */
  constructor(private readonly notSent: TextKey | '' = 'NETWORK_DATA_ERR') {
    // Late replies find nobody who waits for them.
    inject(DestroyRef).onDestroy(() => this.step.set('number'));
  }

  /** Has a code sent. Answers whether it is on its way. */
  async reqPhoneCode(): Promise<boolean> {
    if (!this.phone.valid() || this.step() === 'asking') return false;
    const { number } = this;
    const asked = number();
    this.step.set('asking');
    this.keepCountry();
    const sent = await this.httpSendProvider
      .send_req_phone_twilio(this.datahelperProvider.uid, this.country(), asked)
      .then((reply) => !refused(reply), () => undefined);
    // Meanwhile the person may have gone back to change the number.
    if (this.step() !== 'asking' || number() !== asked) return false;
    if (sent === false && this.notSent) this.utilHelper.presentToast(this.notSent, 'middle');
    this.step.set(sent === false ? 'number' : 'code');
    if (sent) this.countDown();
    else this.help_ui.set(sent === undefined);
    return !!sent;
  }

  /** Answers whether the code was right. */
  async verifyPhone(): Promise<boolean> {
    if (!this.code.valid() || this.step() !== 'code') return false;
    this.step.set('checking');
    this.keepCountry();
    const outcome = await this.proving
      .do(this.number())
      .then((reply) => (reply && !refused(reply) ? 'right' : 'wrong'), (failure) => (isUnanswered(failure) ? 'lost' : 'wrong'));
    // Meanwhile the person may have asked for another code, or left.
    if (this.step() !== 'checking') return false;
    if (outcome === 'right') {
      this.stopCountdown?.();
      this.step.set('done');
      return true;
    }
    this.step.set('code');
    if (outcome === 'lost') return false;
    this.req_fail.set(true);
    this.code.value.set('');
    this.utilHelper.presentToast('VERIFY_FAIL_TXT', 'middle');
    return false;
  }

  /** Asks for another code for the same number. */
  requestHelp() {
    this.startOver();
    return this.reqPhoneCode();
  }

  /** Gives the number up, so that another can be typed. */
  requestHelp2() {
    this.reset();
    this.phone.value.set('');
  }

  /** Begins anew, with the same number in the field. */
  reset() {
    this.startOver();
    this.step.set('number');
    this.code.value.set('');
  }

  private startOver() {
    this.stopCountdown?.();
    this.req_fail.set(false);
    this.help_ui.set(false);
  }

  private countDown() {
    this.stopCountdown?.();
    this.stopCountdown = this.timers.countDown(lifetime, (left) => {
      if (left <= lifetime - patience) this.help_ui.set(true);
      this.req_cnt.set(left ? `${Math.floor(left / 60)}:${left % 60}` : 'PHONE_VERIFY_TIMER_END');
    });
  }

  choose(country: string) {
    this.select_code.set(this.codeOf(country));
  }

  private usualCode() {
    const { getCountryCodeStr, getCountryStr, getCountryCode } = this.datahelperProvider;
    return this.codeOf(getCountryCodeStr() || getCountryStr() || getCountryCode());
  }

  private codeOf(country: string) {
    return this.contry_code.find(({ code_str }) => code_str === country)?.code ?? 82;
  }

  private keepCountry() {
    void this.datahelperProvider.setCountryCodeStrSave(this.country());
  }
}

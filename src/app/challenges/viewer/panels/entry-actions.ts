import { inject, Injectable, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Finder } from '@app/common/openers/finder';
import { Openers } from '@app/common/openers/openers';
import { isOver } from '@app/common/records/challenges';
import { Entries } from '@app/common/records/entries';
import { liked, toggle } from '@app/common/records/toggle';
import { Sharing } from '@app/common/share/sharing';
import { asWritten, Translator } from '@app/common/translate';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { reported } from '@app/core/param/records/settings';
import { video } from '@app/core/pictures';
import { FcmProvider } from '@app/core/push/fcm';
import { approved } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts, questions } from '@app/core/ui/popup-kinds';
import { moments } from '@app/core/ui/store-review';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Entering } from '../../entries/entering';
import { asReceived } from '../entry-lists';
import { Lineup } from '../lineup';
import { Showing } from '../showing';
import { editable, pickable, survivalModes } from './stages';

/** The vote is over, or hasn't begun. */
const notPicked = 346;
/** The vote has begun. */
const notDeleted = 343;
/** Whoever taps again so soon means the same pick. */
const sameTap = 1000;
/** What people do with the entry that a viewer shows. What comes late belongs to the entry that it was asked for. */
@Injectable()
export class EntryActions {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly gate = inject(Gate);
  private readonly finder = inject(Finder);
  private readonly openers = inject(Openers);
  private readonly entries = inject(Entries);
  private readonly sharing = inject(Sharing);
  private readonly entering = inject(Entering);
  private readonly translator = inject(Translator);
  private readonly sheet = inject(OptionSheet);
  private readonly showing = inject(Showing);
  private readonly lineup = inject(Lineup);

  private picked?: { entry: Live<Entry>; at: number };

  /** Picks an entry, once and for good. */
  async sendPostLike(entry: Live<Entry>) {
    const { idx, acctid } = entry();
    const mode = this.showing.mode();
    this.note('challenge_pick', idx);
    if (!this.gate.member(origins.challenge, 'need_login_challenge_page_pick')) return;
    if (this.picked?.entry === entry && Date.now() < this.picked.at + sameTap) return;
    const refusal = this.refusal(entry());
    if (refusal) return this.utilHelper.presentToast(refusal, 'middle');
    this.utilHelper.btnFeedback(tick);
    const form = { idx, acctid: this.me(), nicknm: this.datahelperProvider.getMyName(), type: 1, toacctid: Number(acctid) };
    this.picked = { entry, at: Date.now() };
    const reply = await toggle(entry, liked, () => this.httpSendProvider.send_clg_post_like(form));
    if (!reply) return;
    if (refused(reply)) return this.utilHelper.presentToast(reply.result === notPicked ? 'Tour_dont_Pick' : 'NETWORK_DATA_ERR', 'middle');
    this.analytics.count('added_challenge_pick', { idx });
    if (survivalModes(mode)) this.utilHelper.gladOf(moments.like, this.me());
  }

  /** Why this person can't pick an entry now. */
  private refusal({ likeflg }: Entry): TextKey | undefined {
    const { acct_type, getAuthFlg } = this.datahelperProvider;
    if (isOver(this.showing.challenge(), this.datahelperProvider)) return 'Challenge_Pick_End';
    if (acct_type() !== 'usr' && getAuthFlg() !== approved) return 'Challenge_Pick_Authflg';
    if (!pickable(this.showing.mode(), this.showing.challenge())) return 'Tour_dont_Pick';
    return likeflg ? 'Pick_Cannot_Cancel' : undefined;
  }

  /** Opens the profile of whoever performs, has picked or comments. */
  async goUserHome(acctid: number) {
    this.utilHelper.btnFeedback();
    if (!this.gate.member(origins.challenge, 'need_login_challenge_page_userinfo')) return;
    const idx = Number(acctid);
    if (await this.openers.open('user', idx, { from: 'tab/home' })) this.analytics.count('click_challenge_userinfo', { idx });
  }

  async shareClick(entry: Live<Entry>) {
    this.analytics.count('click_challenge_share', { idx: this.showing.challenge().idx });
    if (!(await this.sharing.entry(entry()))) return;
    this.utilHelper.gladOf(moments.share, this.me());
  }

  /** `leave` closes the viewer whose entry has been deleted. */
  popPostOption(entry: Live<Entry>, leave: () => unknown) {
    const mine = this.datahelperProvider.isMe(entry().acctid);
    void this.sheet.open({
      Share: () => this.shareClick(entry),
      ...(mine && { MODIFY: () => this.modify(entry), DELETE: async () => (await this.delete(entry)) && leave() }),
      ...(!mine && { REPORT: () => this.report(entry) }),
      [entry().trans ? 'Original' : 'Translate']: () => this.translate(entry),
    });
  }

  async translate(entry: Live<Entry>) {
    entry.update(await this.translator.toggle(entry(), 'content'));
  }

  private async modify(entry: Live<Entry>) {
    const chall_data = this.showing.challenge();
    if (this.isLocked()) return;
    const isHere = this.param.stay();
    // Most lists leave out the cover of a video, which its performer can change.
    if (entry().type === video && !entry().thumb) await this.finder.entry(entry().idx);
    if (!isHere()) return;
    entry.update((now) => asWritten(now, 'content'));
    await this.param.openPage('chall/modify', { data: entry, chall_data, prev: 'chall' });
  }

  /** Completes with whether the entry is gone from under somebody's eyes. */
  private async delete(entry: Live<Entry>) {
    const isHere = this.param.stay();
    if (this.isLocked() || !(await this.utilHelper.agrees(questions.deletePost))) return false;
    const { idx } = entry();
    const reply = await this.httpSendProvider.send_clg_post_delete(idx, this.me());
    if (refused(reply)) {
      if (reply.result === notDeleted) this.utilHelper.presentToast('Tour_Modify_Delete', 'middle');
      else this.utilHelper.alertShow(alerts.failed, reply.result);
      return false;
    }
    this.utilHelper.presentToast('Challenge_Post_Deleted', 'middle');
    this.entries.deleted.next(idx);
    this.analytics.count('deleted_challenge_post', { idx });
    return isHere();
  }

  /** What takes part in a survival challenge stays as it is once the others have seen it. */
  private isLocked() {
    const locked = !editable(this.showing.mode(), this.showing.challenge());
    if (locked) this.utilHelper.presentToast('Tour_Modify_Delete', 'middle');
    return locked;
  }

  private report(entry: Live<Entry>) {
    return this.param.openPage('util/report', { tagtype: reported.entry, data: asWritten(entry(), 'content'), prev_page: 'post' });
  }

  /** Leads to the editor of an own entry. */
  createClgpost() {
    this.note('challenge_post_add', this.me());
    void this.entering.createClgpost(this.showing.challenge(), { prev: 'chall', add_callback: () => this.welcome() });
  }

  /** The own entry that has just been made, until its performer is back at the viewer. */
  readonly made = signal<Live<Entry> | undefined>(undefined);

  /** The newest entry is the one that has just been made. */
  private async welcome() {
    this.showing.showLatest(asReceived);
    await this.lineup.more();
    this.made.set(this.showing.entry());
  }

  async offerToShare(entry: Live<Entry>) {
    this.made.set(undefined);
    if (await this.utilHelper.agrees(questions.shareEntry)) await this.shareClick(entry);
  }

  note(what: string, value: number) {
    this.fcm.abrLog(what, this.datahelperProvider.acct_type(), `challenge_id_${this.showing.challenge().idx}`, value);
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}

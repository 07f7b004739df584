import { inject, Injectable, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Gate } from '@app/common/gates/gate';
import { Finder } from '@app/common/openers/finder';
import { scrapped, toggle } from '@app/common/records/toggle';
import { busyWhile, oneAtATime } from '@app/core/api/calls';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Audition } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';
import type { Live } from '@app/core/live';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { questions } from '@app/core/ui/popup-kinds';
import { centred } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { barrier, isPosted } from './stage';

/** `joinflg` of someone who hasn't applied, and of someone who has. */
const [notApplied, applied] = [1, 2];

/** What performers do with an audition: they keep it in mind, apply, and change their mind. */
@Injectable({ providedIn: 'root' })
export class Auditioning {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly finder = inject(Finder);
  private readonly gate = inject(Gate);
  private readonly analytics = inject(Analytics);
  readonly busy = signal(false);

  /** Only open auditions are kept in mind; any that was posted can be let go of. */
  async scrap(audition: Live<Audition>) {
    const keeps = audition().scrapflg !== scrapped.on;
    // Companies hear that it isn't for them, whatever the state.
    const company = this.datahelperProvider.isMember() && this.datahelperProvider.acct_type() !== 'usr';
    const missing = (keeps && !company) || !isPosted(audition()) ? barrier(audition()) : undefined;
    if (missing) return this.tell(missing);
    if (!this.gate.user(origins.audition, 'need_login_audition_bookmark')) return;
    this.utilHelper.btnFeedback(tick);
    const [{ idx }, me] = [audition(), this.me()];
    const reply = await toggle(audition, scrapped, (on) => this.httpSendProvider.send_usr_scrap_audition(me, idx, on ? 'A' : 'D'));
    if (!reply) return;
    if (refused(reply)) return busyWhile(this.catchUp(audition));
    this.tell(keeps ? 'Audition_Scraped' : 'Audition_Scrap_Canceled');
    this.analytics.count(keeps ? 'added_audition_bookmark' : 'deleted_audition_bookmark', { idx });
  }

  /** Opens the application. `page` is the route of the audition's page. */
  apply(audition: Live<Audition>, page: 'audi' | 'audi2') {
    return oneAtATime(this.busy, async () => {
      const isHere = this.param.stay();
      const opened = this.param[page];
      const missing = barrier(audition());
      if (missing) return this.tell(missing);
      if (!(await this.gate.audition(page))) return;
      // Nobody fills in an application for what has been closed meanwhile.
      if (!(await this.isStillOpen(audition))) return;
      // The reply to an earlier application got lost.
      if (this.hasApplied(audition)) return this.tell('Audition_Applied');
      const data = await this.finder.user(this.me());
      // Another audition's page has the same address.
      if (!isHere() || opened !== this.param[page]) return;
      if (!data) return this.tell('Network_Error');
      this.utilHelper.btnFeedback();
      this.analytics.count('click_audition_apply', { idx: audition().idx });
      await this.param.openPage('audi/apply', {
        data,
        auditiondata: audition,
        prev: page === 'audi' ? 'audi/home' : 'audi/home2',
        modify_callback: () => mark(audition, applied),
      });
    });
  }

  /** Takes an application back, once the performer has confirmed it. */
  cancel(audition: Live<Audition>) {
    return oneAtATime(this.busy, async () => {
      const missing = barrier(audition());
      if (missing) return this.tell(missing);
      if (!(await this.utilHelper.agrees(questions.withdrawApplication, centred))) return;
      if (refused(await this.leave(audition))) return this.catchUp(audition);
      this.datahelperProvider.setHomeRefreshFlg(true);
      this.tell('Audition_Apply_Canceled');
    });
  }

  /** Whether an application of this performer is there, as far as this phone knows. */
  hasApplied(audition: Live<Audition>) {
    return audition().joinflg === applied;
  }

  async leave(audition: Live<Audition>) {
    const reply = await this.httpSendProvider.send_audition_leave(audition().idx, this.me());
    if (!refused(reply)) mark(audition, notApplied);
    return reply;
  }

  /** What was refused has often been closed meanwhile. */
  private async catchUp(audition: Live<Audition>) {
    if (await this.isStillOpen(audition)) this.tell('NETWORK_DATA_ERR');
  }

  /** Asks the back end, and the page follows. Whoever comes too late is told so. */
  async isStillOpen(audition: Live<Audition>) {
    const found = await this.finder.audition(audition().idx);
    const missing = found ? barrier(audition()) : 'Deleted_Content3';
    if (missing) this.tell(missing);
    return !missing;
  }

  private tell(text: TextKey) {
    this.utilHelper.presentToast(text, 'middle');
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}

const mark = (audition: Live<Audition>, joinflg: number) => audition.update((now) => ({ ...now, joinflg }));

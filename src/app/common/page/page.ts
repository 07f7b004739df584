import { DestroyRef, Directive, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { PageRecord, PageRoute } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import { openerOf } from '@app/core/param/records/from';
import { closes, entered } from '@app/core/ui/closing';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard, leaving } from '@app/device/keyboard';
import { wait } from '@app/device/wait';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Timers } from './timers';

/**
 * What every page does: taps that open something count once it has been entered, it stands still while it moves in or
 * out, and it closes to where it was opened from. It names the routes that it answers, `extends Page<'audi' | 'audi2'>`, if
 * they are opened with a page record. Its template binds `[scrollY]="scrolls()"` on its content.
 */
@Directive()
export abstract class Page<R extends PageRoute = never> {
  protected readonly param = inject(ParamProvider);
  protected readonly utilHelper = inject(UtilHelper);
  protected readonly navigation = inject(NavController);
  protected readonly timers = new Timers();
  protected readonly scrolls = signal(true);
  protected readonly tick = tick;

  private readonly url = inject(Router).url;
  /** The page record: what this page was opened with. Each of its routes has its own. */
  protected readonly record = this.param.recordAt(this.url) as PageRecord<R>;
  /** Who opened this page. "landing" is a push message or a link. */
  protected readonly prev = openerOf(this.record);

  private readonly stays = this.param.stay();
  private readonly isOnTop = () => this.alive && this.stays();
  /** Whether this page is open, with no other one above it. Whoever has tapped to close it has gone. */
  protected readonly isHere = () => !this.closing && this.isOnTop();

  /** Taps that open pages or editors count from here on. */
  protected ui_didenter = true;

  private readonly content = viewChild(IonContent);
  private closing = false;
  private alive = true;
  /** It has been closed below another page. */
  private over = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.alive = false));
  }

  /** A page that needs a hook of its own overrides it and calls this one first. */
  ionViewWillEnter() {
    this.closing = false;
    if (this.param.mode() === 'ios') this.hold();
    else this.ui_didenter = true;
  }

  ionViewDidEnter() {
    this.scrolls.set(true);
    this.timers.after(30, () => this.release());
    if (this.over) void this.close();
  }

  ionViewWillLeave() {
    // A guest who is asked to sign in comes back to this page, not to the one of its kind that was opened last.
    if (this.record && this.param.guest_login_close()) this.param.keepRecord(this.url, this.seen());
    if (this.param.mode() !== 'ios') return;
    this.scrolls.set(false);
    this.timers.after(300, () => this.release());
  }

  /**
   * Leaves the page: back to its opener, or home when it was opened from outside the app. Whoever has gone on to another
   * page stays there, and finds this one closed on the way back.
   */
  protected async close(feedback?: typeof tick) {
    this.over = !this.isOnTop();
    if (this.closing || this.over) return;
    this.closing = true;
    closes(entered());
    this.utilHelper.btnFeedback(feedback);
    if (this.prev === 'landing') {
      await this.navigation.navigateBack('/tab/home', { animated: false, replaceUrl: true });
      return;
    }
    if (hideKeyboard()) await wait(leaving);
    if (this.isOnTop()) this.utilHelper.doPop();
  }

  /** What opens this page again as it is now. */
  protected seen(): PageRecord<R> {
    return this.record;
  }

  protected scrollToTop(duration = 300) {
    return this.content()?.scrollToTop(duration);
  }

  protected scrollToBottom() {
    return this.content()?.scrollToBottom(300);
  }

  private hold() {
    this.ui_didenter = false;
    this.scrolls.set(false);
  }

  private release() {
    this.ui_didenter = true;
    this.scrolls.set(true);
  }
}

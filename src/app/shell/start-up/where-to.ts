import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { SessionStart } from '@app/common/session/session-start';
import { CallFailure } from '@app/core/api/calls';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider, type PushTarget } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { pauseFor } from '@app/device/wait';
import { HomeBanners } from '@app/home/home/home-banners';
import { NavController } from '@ionic/angular/nav-controller';
import { NextStep } from './next-step';
import type { Target, Targets } from './targets';

/** Who wants to see something: a member or a guest at the end of the road, or someone for whom the app runs already. */
type Visitor = 'member' | 'guest' | 'running';

/** Where the road ends: at a pushed or linked page, or at home. */
@Injectable({ providedIn: 'root' })
export class WhereTo {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly session = inject(SessionStart);
  private readonly banners = inject(HomeBanners);
  private readonly injector = inject(Injector);
  private readonly nextStep = inject(NextStep);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);

  /** Opens what a push message or a link left in `push_data`; without any, or when it can't be shown, home. */
  async openPending(visitor: Visitor) {
    const session = this.datahelperProvider;
    const link = session.push_data;
    if (!link) return this.goHome();
    if (link.type === 'election') this.param.election_link = true;
    // The target waits until someone has signed in.
    if (visitor !== 'guest' && !session.getMyAcctId()) return this.toRoot('/landing/login');
    session.push_data = null;
    session.first_call = false;

    const targets = await this.targets().catch(() => undefined);
    if (!targets) {
      // Its code got lost, twice. Whoever is on their way in still comes in.
      this.utilHelper.presentToast('Network_Error', 'middle');
      return visitor === 'running' ? undefined : this.goHome();
    }
    const target = targets.of(link.type);
    if (!target || (visitor === 'guest' && !target.guest)) return this.goHome();
    try {
      // Home signs the account in by itself; any other first page needs it done.
      if (visitor === 'member') await this.session.begin();
    } catch {
      return this.goHome();
    }
    return this.open(targets, target, link, visitor === 'running');
  }

  /** Back to the page on which a guest was asked to sign in; home lies behind it. */
  goOn(page: string) {
    setTimeout(() => this.nav.navigateForward(page, { animated: false }));
    void this.targets().then((targets) => targets.learnAgain(page));
  }

  private async targets() {
    const load = () => import('./targets');
    const { Targets } = await load().catch(load);
    return this.injector.get(Targets);
  }

  async goHome() {
    this.nextStep.cancel();
    this.banners.welcome();
    await this.toRoot('/tab/home');
    this.param.appinit.set(true);
  }

  /** The page becomes the only one. Its code is asked for until it comes: the road leads to no other. */
  async toRoot(url: string, pause = 2000): Promise<void> {
    const before = this.router.url;
    const isLost = await this.nav.navigateRoot(url, { replaceUrl: true }).then(() => false, () => true);
    if (isLost) {
      await pauseFor(pause);
      return this.router.url === before ? this.toRoot(url, pause * 2) : undefined;
    }
    // What a sign-in waited for is there.
    void this.utilHelper.loadingEnd();
  }

  private async open(targets: Targets, target: Target, link: PushTarget, running: boolean) {
    const { id, foreground = false } = link;
    const { event, badge } = target;
    const gone = targets.gone(target);
    this.analytics.note(typeof event === 'string' ? event : event(id), { id });
    try {
      const open = await targets.find(target, link);
      if (open || gone) this.param.new_badge[badge].set(0);
      if (open) {
        // At the start nothing lies behind the page, in a browser's history neither.
        await open({ animated: foreground, replaceUrl: !running });
        return this.param.appinit.set(true);
      }
      if (gone) this.utilHelper.presentToast(gone, 'middle');
    } catch (failure) {
      // While the app runs, the command channel has said so.
      const isKnown = running && failure instanceof CallFailure;
      if (target.told && !isKnown) this.utilHelper.presentToast('Network_Error', 'middle');
      if (running && target.stays) return;
    }
    return this.goHome();
  }
}

import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { TextKey } from '@app/core/language/text-key';
import { ParamProvider } from '@app/core/param/param';
import type { Banner, LandingModal } from '@app/core/param/records/popups';
import type { Curation } from '@app/core/audition';
import { UtilHelper } from '@app/core/ui/util-helper';
import { type Door, Doors } from './doors';

/**
 * Opens what a card stands for and answers whether it did; otherwise the person has been told why. `prev` is the route
 * of the page that asks, such as "tab/home". Who may open something is asked before, with `Gate`.
 */
@Injectable({ providedIn: 'root' })
export class Openers {
  private readonly doors = inject(Doors);
  private readonly param = inject(ParamProvider);
  private readonly router = inject(Router);
  private readonly utilHelper = inject(UtilHelper);
  private opening = false;

  openAudition = (idx: number, prev: string) => this.open('Deleted_Content3', () => this.doors.audition(idx, prev));
  openBusiness = (acctid: number, prev: string) => this.open('Deleted_Content4', () => this.doors.business(acctid, prev));
  openUser = (acctid: number, prev: string) => this.open('Deleted_Content5', () => this.doors.user(acctid, prev));
  openArticle = (idx: number) => this.open('Deleted_Content', () => this.doors.article(idx, 'util/magazine'));
  openChallenge = (idx: number, prev: string) => this.openPosts(() => this.doors.challenge(idx, prev));
  openChallengePosts = (idx: number, prev: string) => this.openPosts(() => this.doors.challengePosts(idx, prev));
  openRecommendedPosts = (kind: 1 | 2, prev: string) => this.openPosts(() => this.doors.recommendedPosts(kind, prev));
  openStoreItem = (idx: number, prev: string) => this.open('Network_Error', () => this.doors.storeItem(idx, prev));

  /** Shows a curation as `preparedCuration` made it. */
  openCuration(data: Curation) {
    this.showDetail({ flag: 2, data });
  }

  /** Shows a banner that opens nothing by itself. */
  openBanner(data: Banner) {
    this.showDetail({ flag: 1, data });
  }

  private showDetail(detail: LandingModal) {
    this.param.landing_modal = detail;
    this.utilHelper.btnFeedback(2);
    void this.utilHelper.openPopup('landing', {});
  }

  /** The viewer of posts explains once how to pick. */
  private openPosts(find: () => Promise<Door | undefined>) {
    this.param.pick_tooltip_ui = true;
    return this.open('Deleted_Content6', find);
  }

  /** Whoever taps twice, or goes elsewhere while the record is on its way, isn't taken along. */
  private async open(gone: TextKey, find: () => Promise<Door | undefined>) {
    if (this.opening) return false;
    this.opening = true;
    const { url } = this.router;
    try {
      const door = await find();
      if (url !== this.router.url) return false;
      if (!door) this.utilHelper.presentToast(gone, 'middle');
      else this.utilHelper.btnFeedback(2);
      return !!(await door?.());
    } catch {
      this.utilHelper.presentToast('Network_Error', 'middle');
      return false;
    } finally {
      this.opening = false;
    }
  }
}

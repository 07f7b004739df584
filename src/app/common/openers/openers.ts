import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { CallFailure } from '@app/core/api/calls';
import type { Curation } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';
import type { PageRoute } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import type { OneAudition } from '@app/core/param/records/auditions';
import type { EntryViewer } from '@app/core/param/records/challenges';
import { type Banner, type BannerLanding, type LandingModal, landings } from '@app/core/param/records/popups';
import type { OneItem } from '@app/core/param/records/shops';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Finder } from './finder';
import { type Kind, type Thing, things, type Way } from './things';

/** The second and further pages of one kind, for what is opened from a page of that kind. */
type Twins = { user: 'profile/usr2'; audition: 'audi2'; entry: 'chall2' | 'chall3' | 'chall4'; shopItem: 'shop2' };
type Look<K extends Kind> = {
  from: string;
  as?: K extends keyof Twins ? Twins[K] : never;
  /** How the viewer shows an entry, such as one of a survival challenge; what the page of a shop item or an audition does first. */
  record?: K extends keyof Records ? Partial<Records[K]> : never;
};
type Item = Pick<OneItem, 'flg' | 'part'>;
type Records = { entry: EntryViewer; shopItem: Item; storeItem: Item; audition: Pick<OneAudition, 'part'> };

/** The entry viewer explains once how to pick. */
const picked: readonly Kind[] = ['challenge', 'entries', 'recommended'];

/**
 * Opens what a card, a banner or a notification stands for, and answers whether it did; otherwise the person has been
 * told why, once. Who may open something is asked before, with `Gate`.
 *
 *     await this.openers.open('audition', idx, { from: 'tab/profile', as: 'audi2' });
 *     await this.openers.open('entry', idx, { from: 'chall/usrlist', as: 'chall3', record: { flg: modes.earlierRound, round } });
 */
@Injectable({ providedIn: 'root' })
export class Openers {
  private readonly finder = inject(Finder);
  private readonly param = inject(ParamProvider);
  private readonly router = inject(Router);
  private readonly utilHelper = inject(UtilHelper);
  /** The tap that is being answered. One on another page doesn't wait until its record is found. */
  private tap?: { url: string; found: boolean };

  /** Whoever taps twice, or goes elsewhere while the record is on its way, isn't taken along. */
  async open<K extends Kind>(kind: K, id: number, { from, as, record }: Look<K>) {
    const { url } = this.router;
    if (this.tap?.found || this.tap?.url === url) return false;
    const tap: typeof this.tap = { url, found: false };
    this.tap = tap;
    try {
      const way = await this.find(kind, id, from);
      if (url !== this.router.url) return false;
      if (!way) {
        const { gone = 'Network_Error', goesQuietly }: Thing = things[kind];
        if (!goesQuietly) this.utilHelper.presentToast(gone, 'middle');
        return false;
      }
      tap.found = true;
      this.utilHelper.btnFeedback();
      this.param.pick_tooltip_ui ||= picked.includes(kind);
      return await this.go({ page: as ?? way.page, record: { ...way.record, ...record } } as Way);
    } catch (failure) {
      if (!(failure instanceof CallFailure)) this.utilHelper.presentToast('Network_Error', 'middle');
      return false;
    } finally {
      if (this.tap === tap) this.tap = undefined;
    }
  }

  /** The page that shows it, or nothing when it is gone. */
  find(kind: Kind, id: number, from: string): Promise<Way | undefined> {
    return things[kind].find(this.finder, id, from);
  }

  go({ page, record }: Way, look?: Parameters<ParamProvider['openPage']>[2]) {
    return this.param.openPage<PageRoute>(page, record, look);
  }

  /** Shows a curation in full. */
  openCuration(data: Curation) {
    this.showDetail({ flag: landings.curation, data });
  }

  /** Shows a banner that opens nothing by itself. */
  openBanner(data: Banner, flag: BannerLanding) {
    this.showDetail({ flag, data });
  }

  /** Shows what star pieces are for. */
  openStarPieceGuide() {
    this.showDetail({ flag: landings.starPieces, data: null });
  }

  private showDetail(detail: LandingModal) {
    this.param.landing_modal = detail;
    this.utilHelper.btnFeedback();
    void this.utilHelper.openPopup('landing', {});
  }
}

/** The text that says that it is gone. */
export const goneText = (kind: Kind): TextKey | undefined => (things[kind] as Thing).gone;

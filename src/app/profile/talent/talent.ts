import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Loading } from '@app/common/lists/loading';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { Talents, withChanges } from '@app/common/people/talents';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileSheet } from '@app/common/profiles/profile-sheet';
import { GuideCard } from '@app/common/ui/guide-card';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { talentFrom } from '@app/core/param/records/settings';
import { approved, inReview, toBeChanged } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { pictureViews } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** These lines are written in the editor of the profile that everybody sees. */
const basic: readonly TextKey[] = ['User_Category', 'Visual', 'User_Tag'];
/** So many highlights stand here at most. */
const most = 45;

/** What agencies learn of a performer: facts, photos, a video of their talent, and their highlights. */
@Component({
  selector: 'app-profile-usr-detail',
  imports: [
    GuideCard, HighlightGrid, IonButton, IonContent, IonHeader, PageBar, Picture, ProfileSheet, RetryRow, TranslatePipe,
  ],
  templateUrl: './talent.html',
  styleUrl: './talent.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TalentPage extends Page<'profile-usr-detail'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly finder = inject(Finder);
  private readonly talents = inject(Talents);
  protected readonly ass = AppAssets;

  protected readonly user = this.record.userdata;
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.user().acctid));
  /** Agencies learn who somebody is once they are approved themselves. */
  protected readonly readsAll = computed(() => this.mine() || this.datahelperProvider.getAuthFlg() === approved);
  protected readonly reviewed = computed(() => [inReview, toBeChanged].includes(Number(this.user().authflg)));
  protected readonly highlights = highlightFeed(() => Number(this.user().acctid));
  protected readonly owner = computed(() => ({ usrdata: this.user() }));
  protected readonly most = most;
  protected readonly ready = () => this.ui_didenter;

  /** Whoever is quick, or comes from a story of their own, is here before all of it is known. */
  protected readonly known = computed(() => !!this.user().complete && !!this.user().image2);
  protected readonly loading = new Loading();

  constructor() {
    super();
    void this.learn();
    void this.highlights.more();
  }

  protected learn() {
    return this.loading.run(async (ask) => {
      await ask(async () => {
        // The page below may have learnt the same meanwhile.
        if (!this.user().complete) await this.finder.user(this.user().acctid);
        if (!this.user().image2) await this.talents.learn(this.user);
      });
      return this.known() ? 'ended' : 'failed';
    });
  }

  protected fill(line: TextKey) {
    if (basic.includes(line)) this.goUsrProfileModify();
    else this.goUsrProfileModify2();
  }

  protected goUsrProfileModify() {
    if (this.edits()) void this.param.openPage('modify/usr', this.edited());
  }

  protected goUsrProfileModify2() {
    if (this.edits()) void this.param.openPage('modify/usr2', { ...this.edited(), flg: talentFrom.opener });
  }

  private edits() {
    if (!this.ui_didenter || !this.mine() || !this.known()) return false;
    this.utilHelper.btnFeedback();
    return true;
  }

  private edited() {
    return { data: this.user(), callback: this.on_change_config, prev: 'profile-usr-detail' };
  }

  /** What an editor has saved shows here and wherever else this performer does. */
  private readonly on_change_config = (saved: Partial<User>) =>
    this.user.update((now) => withChanges(now, saved, this.datahelperProvider));

  protected videoView(imgs: string | string[]) {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs, flg: pictureViews.videos });
  }
}

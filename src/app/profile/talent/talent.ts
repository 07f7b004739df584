import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Page } from '@app/common/page/page';
import { withChanges } from '@app/common/people/talents';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileSheet } from '@app/common/profiles/profile-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

const [inReview, toBeChanged] = [2, 4];
/** These lines are written in the editor of the profile that everybody sees. */
const basic: readonly TextKey[] = ['User_Category', 'Visual', 'User_Tag'];
/** So many highlights stand here at most. */
const most = 45;

/** What agencies learn of a performer: facts, photos, a video of their talent, and their highlights. */
@Component({
  selector: 'app-profile-usr-detail',
  imports: [HighlightGrid, IonButton, IonContent, IonHeader, PageBar, Picture, ProfileSheet, TranslatePipe],
  templateUrl: './talent.html',
  styleUrl: './talent.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TalentPage extends Page<'profile-usr-detail'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly ass = AppAssets;

  protected readonly user = this.record.userdata;
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.user().acctid));
  protected readonly reviewed = computed(() => [inReview, toBeChanged].includes(Number(this.user().authflg)));
  protected readonly highlights = highlightFeed(() => Number(this.user().acctid));
  protected readonly owner = computed(() => ({ type: 1, usrdata: this.user() }));
  protected readonly most = most;
  protected readonly ready = () => this.ui_didenter;

  constructor() {
    super();
    void this.highlights.more();
  }

  protected fill(line: TextKey) {
    if (basic.includes(line)) this.goUsrProfileModify();
    else this.goUsrProfileModify2();
  }

  protected goUsrProfileModify() {
    if (this.edits()) void this.param.openPage('modify/usr', this.edited());
  }

  protected goUsrProfileModify2() {
    if (this.edits()) void this.param.openPage('modify/usr2', { ...this.edited(), flg: 1 });
  }

  private edits() {
    if (!this.ui_didenter || !this.mine()) return false;
    this.utilHelper.btnFeedback(2);
    return true;
  }

  private edited() {
    return { data: this.user(), callback: this.on_change_config, prev: 'profile-usr-detail' };
  }

  /** What an editor has saved shows here and wherever else this performer does. */
  private readonly on_change_config = (saved: Partial<User>) =>
    this.user.update((now) => withChanges(now, saved, this.datahelperProvider));

  protected videoView(imgs: string | string[]) {
    this.utilHelper.btnFeedback(1);
    void this.utilHelper.openPopup('images', { imgs, index: 0, flg: 5 });
  }
}

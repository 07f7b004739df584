import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Page } from '@app/common/page/page';
import { CastingTalk } from '@app/common/people/casting-talk';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { ProfileSheet } from '@app/common/profiles/profile-sheet';
import { Slider } from '@app/common/slider/slider';
import { LinkedText } from '@app/common/ui/linked-text';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { Video } from '@app/common/ui/video';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { tick } from '@app/core/ui/touch-feedback';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Mission } from '../mission';

/** One application, as its performer sent it. */
@Component({
  selector: 'app-audi-applylist-detail',
  imports: [
    HighlightGrid, IonButton, IonContent, IonFooter, IonHeader, LinkedText, Mission, PageBar, Picture, ProfileHead, ProfileSheet,
    Slider, TranslatePipe, Video, WrittenIn,
  ],
  templateUrl: './applicant.html',
  styleUrls: ['../application.scss', './applicant.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ApplicantPage extends Page<'audi/applylist/detail'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly castingTalk = inject(CastingTalk);

  protected readonly application = this.record.data;
  protected readonly audition = this.record.auditiondata();
  /** A record of its own: the profile may have changed since. */
  protected readonly user = signal<User>(this.application);
  protected readonly isAgency = this.datahelperProvider.acct_type() === 'biz' && this.datahelperProvider.getMyAcctId() > 0;

  protected readonly owner = { usrdata: this.application };
  protected readonly highlights = highlightFeed(() => this.application.acctid, 'oldest');
  protected readonly ready = () => this.ui_didenter;

  constructor() {
    super();
    void this.highlights.restart();
  }

  protected photoView(index: number) {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.application.mission2imgX ?? [], index });
  }

  protected doCastTalk() {
    return this.castingTalk.open(this.user);
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Likers } from '@app/common/people/likers';
import { PageBar } from '@app/common/ui/page-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** An author sees who liked a story. */
@Component({
  selector: 'app-post-likelist',
  imports: [IonContent, IonHeader, Likers, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="('Like_List' | translate) + '&nbsp;' + story.like" (back)="close()" />
    </ion-header>
    <ion-content [scrollY]="scrolls()">
      <app-likers [load]="load" [count]="story.like" (open)="goUserHome($event)" />
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PostLikePage extends Page<'post/like'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly openers = inject(Openers);

  /** The count that the story had when it was opened; the list doesn't change it. */
  protected readonly story = this.record.postdata();

  protected readonly load = async () => {
    return (await this.httpSendProvider.send_post_like_list(this.story.idx, this.datahelperProvider.getMyAcctId())).lists;
  };

  protected goUserHome(acctid: number) {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.openers.open('user', Number(acctid), { from: 'tab/home' });
  }
}

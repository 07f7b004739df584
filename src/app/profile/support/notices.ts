import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ListNote } from '@app/common/lists/list-note';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Page } from '@app/common/page/page';
import { addresses } from '@app/common/records/pictures';
import { LinkedText } from '@app/common/ui/linked-text';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppEnvironment } from '@env';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { FoldCard } from './fold-card';

/** What the team tells everybody, in the order of the back end. */
@Component({
  selector: 'app-notice',
  imports: [FoldCard, IonContent, IonHeader, LinkedText, ListNote, PageBar, Picture, TranslatePipe, When],
  template: `
    <ion-header><app-page-bar [title]="'HELP_NOTICE' | translate" (back)="close()" (titleTap)="scrollToTop()" /></ion-header>
    <ion-content [scrollY]="scrolls()">
      <div class="body">
        @for (notice of notice_list.rows(); track notice) {
          <app-fold-card [heading]="notice.title" [preview]="notice.comment">
            <app-linked-text [text]="notice.comment" />
            @if (notice.picture) {
              <app-picture [src]="notice.picture" />
            }
            <footer>{{ notice.date | when: 'ago' }}</footer>
          </app-fold-card>
        }
        <app-list-note [feed]="notice_list" empty="CLUB_NOTICE_NULL">
          @for (card of [1, 2, 3]; track card) {
            <div class="ghost" aria-hidden="true"></div>
          }
        </app-list-note>
      </div>
    </ion-content>
  `,
  styleUrl: './cards.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class NoticesPage extends Page {
  private readonly httpSendProvider = inject(HttpSendProvider);

  protected readonly notice_list = new OffsetFeed({
    load: async () => {
      return (await this.httpSendProvider.send_notice_list()).lists.map(({ image, ...notice }) => ({
        ...notice,
        picture: image && addresses(image, AppEnvironment.url_allnotice_l)[0],
      }));
    },
    key: (notice) => notice,
    pageSize: Infinity,
  });

  constructor() {
    super();
    void this.notice_list.more();
  }
}

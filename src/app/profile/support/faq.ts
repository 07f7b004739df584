import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { FoldCard } from './fold-card';

/** What people ask most, with the answers. */
@Component({
  selector: 'app-faq',
  imports: [FoldCard, IonContent, IonHeader, PageBar, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'CS_FAQ' | translate" (back)="close()" (titleTap)="scrollToTop()" /></ion-header>
    <ion-content [scrollY]="scrolls()">
      <div class="body">
        @for (one of faq_list; track one.que) {
          <app-fold-card [heading]="one.que | translate">{{ one.ans | translate }}</app-fold-card>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './cards.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FaqPage extends Page {
  protected readonly faq_list = ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13] as const).map(
    (k) => ({ que: `Q_${k}`, ans: `A_${k}` }) as const,
  );
}

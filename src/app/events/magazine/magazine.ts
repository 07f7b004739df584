import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ListNote } from '@app/common/lists/list-note';
import { NearRows } from '@app/common/lists/near-rows';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import type { Article } from '@app/core/article';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** All articles of the magazine, in the order of the back end. The first one is its cover. */
@Component({
  selector: 'app-magazine',
  imports: [IonContent, IonHeader, ListNote, NearRows, PageBar, Picture, TranslatePipe, When],
  templateUrl: './magazine.html',
  styleUrl: './magazine.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MagazinePage extends Page {
  private readonly finder = inject(Finder);

  protected readonly magazine_list = new OffsetFeed({
    load: () => this.finder.magazine(),
    key: (article) => article().idx,
    pageSize: Infinity,
  });

  constructor() {
    super();
    void this.magazine_list.more();
  }

  protected viewMagazine(article: Live<Article>) {
    this.utilHelper.btnFeedback();
    void this.param.openPage('util/magazine/view', { data: article, prev_page: 'util/magazine' });
  }
}

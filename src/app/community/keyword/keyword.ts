import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Page } from '@app/common/page/page';
import { StoryActions, type StoryPlace } from '@app/common/stories/story-actions';
import { PageBar } from '@app/common/ui/page-bar';
import { SearchField } from '@app/common/ui/search-field';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { storyLists } from '@app/core/param/records/community';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { MyStories } from './my-stories';
import { StorySearch } from './story-search';

const route = 'keyword/post';
const titles: Record<number, TextKey> = { [storyLists.search]: 'Search_Story', [storyLists.own]: 'My_Story' };

/** Finds stories, or shows a person their own. */
@Component({
  selector: 'app-keyword-post',
  imports: [IonButton, IonContent, IonHeader, MyStories, PageBar, SearchField, StorySearch, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="title | translate" (back)="close(tick)" (titleTap)="scrollToTop()">
        <ion-button [attr.aria-label]="'Create_Post' | translate" (click)="createBarClick()">
          <img slot="icon-only" alt="" width="24" height="24" [src]="ass.newadd" />
        </ion-button>
      </app-page-bar>
      @if (flag === lists.search) {
        <app-search-field hint="Search_Holder3" [shortest]="1" (find)="search()?.sendSearchKeyword($event)" />
      }
    </ion-header>
    <ion-content [scrollY]="scrolls()">
      @switch (flag) {
        @case (lists.search) {
          <app-story-search [place]="place" [outdated]="!!field()?.isAhead()" (choose)="field()?.searchFor($event)" />
        }
        @case (lists.own) {
          <app-my-stories [place]="place" />
        }
      }
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class KeywordPostPage extends Page<'keyword/post'> {
  private readonly actions = inject(StoryActions);
  protected readonly field = viewChild(SearchField);
  protected readonly search = viewChild(StorySearch);
  protected readonly ass = AppAssets;

  protected readonly lists = storyLists;
  protected readonly flag = this.record.flag;
  protected readonly title = titles[this.flag] ?? '';
  protected readonly place: StoryPlace = { prev_page: route, ready: () => this.ui_didenter };

  protected createBarClick() {
    if (this.ui_didenter) this.actions.write({ prev: route });
  }
}

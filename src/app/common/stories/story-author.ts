import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { readers, type Story } from '@app/core/story';
import { Avatar } from '../ui/avatar';
import { StoryActions, type StoryPlace } from './story-actions';

/** Who tells a story, with a star for one's own stars. What stands inside comes under the name. */
@Component({
  selector: 'app-story-author',
  imports: [Avatar, TranslatePipe],
  template: `
    <button type="button" class="face" [attr.aria-label]="story().nicknm" (click)="actions.goUserHome(story(), place())">
      <app-avatar [src]="story().avatar[0]" [name]="story().nicknm" />
      @if (fanico()) {
        <img [alt]="'My_Star' | translate" [src]="mystar" />
      }
    </button>
    <div>
      <button type="button" class="name" tabindex="-1" (click)="actions.goUserHome(story(), place())">
        <b class="one-line">{{ story().nicknm }}</b>
        @if (story().hidden === readers.fans) {
          <small>{{ 'Post_Private' | translate }}</small>
        }
      </button>
      <ng-content />
    </div>
  `,
  styleUrl: './story-author.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoryAuthor {
  readonly story = input.required<Story>();
  readonly place = input.required<StoryPlace>();
  protected readonly actions = inject(StoryActions);
  protected readonly mystar = AppAssets.mystar;
  protected readonly readers = readers;
  private readonly stars = inject(DatahelperProvider).getMyStarIdx;
  protected readonly fanico = computed(() => this.stars().includes(Number(this.story().acctid)));
}

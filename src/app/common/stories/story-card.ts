import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { languageOf } from '@app/core/language/language-of';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { video } from '@app/core/pictures';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { type Story, storyKinds } from '@app/core/story';
import { Slider } from '../slider/slider';
import { Heart } from '../ui/heart';
import { Picture } from '../ui/picture';
import { When } from '../ui/when';
import { Poll, PollState } from './poll';
import { hashtags } from '../records/story';
import { StoryActions, type StoryPlace } from './story-actions';
import { StoryAuthor } from './story-author';

/** A story in a list: `<app-story-card [story]="story" [place]="place" />`. */
@Component({
  selector: 'app-story-card',
  imports: [Heart, Picture, Poll, PollState, Slider, StoryAuthor, TranslatePipe, When, WrittenIn],
  templateUrl: './story-card.html',
  styleUrl: './story-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoryCard {
  readonly story = input.required<Live<Story>>();
  readonly place = input.required<StoryPlace>();
  /** What stands under the name instead of the story's own tags, which can be tapped. */
  readonly label = input<string>();
  /** Stands above its list, with a pin. */
  readonly pinned = input(false, { transform: booleanAttribute });
  readonly tag = output<string>();

  private readonly locale_ui = inject(ParamProvider).locale_ui;
  protected readonly actions = inject(StoryActions);
  protected readonly ass = AppAssets;
  protected readonly kinds = storyKinds;
  protected readonly video = video;
  protected readonly shown = computed(() => this.story()());
  protected readonly hashtags = computed(() => hashtags(this.shown()));
  /** Written in another language than the app's. */
  protected readonly foreign = computed(() => {
    if (this.isMe(this.shown().acctid)) return false;
    const language = languageOf(this.shown().content);
    return !!language && language !== this.locale_ui();
  });
  protected readonly signedIn = inject(DatahelperProvider).isMember;
  private readonly isMe = inject(DatahelperProvider).isMe;

  protected open() {
    this.actions.goPostDetail(this.story(), this.place());
  }
}

import { computed, signal } from '@angular/core';
import { endDateWindow } from '@app/common/editing/end-dates';
import { missing } from '@app/common/forms/field';
import { filled } from '@app/common/forms/rules';
import { hashtags, options } from '@app/common/records/story';
import { video } from '@app/core/pictures';
import { readers, type Story, storyKinds } from '@app/core/story';

const mostTags = 3;
const week = 7 * 86_400_000;

/** The last day of a poll, until its writer chooses another one. */
export const usualEnd = () => new Date(Date.now() + week).toISOString().slice(0, 10);

const joined = (texts: readonly string[]) => texts.filter(filled).join(',');

/**
 * What a person writes, picks and sets in the story editor. With a story it changes that one, whose poll keeps every
 * option that people may have voted for.
 */
export class StoryForm {
  readonly isNew;
  readonly content = signal('');
  readonly tags = signal<readonly string[]>(['']);
  readonly photos = signal<readonly string[]>([]);
  readonly video = signal('');
  readonly fansOnly = signal(false);
  readonly hasPoll = signal(false);
  readonly options = signal<readonly string[]>(['', '']);
  readonly enddate = signal('');

  constructor(story?: Story) {
    this.isNew = !story;
    if (!story) return;
    this.content.set(story.content);
    if (hashtags(story).length) this.tags.set(hashtags(story));
    if (story.type === video) this.video.set(`${story.imageX?.[0]}#t=0.1`);
    else this.photos.set(story.image ?? []);
    this.fansOnly.set(story.hidden === readers.fans);
    this.hasPoll.set(story.posttype === storyKinds.poll);
    this.options.set(options(story).map(({ text }) => text));
    this.enddate.set(story.enddate ?? '');
  }

  /** Whoever comes from a tag writes about that, unless they have begun with as many others as there may be. */
  beginWith(tag = '') {
    const others = this.tags().filter((one) => filled(one) && one !== tag);
    if (tag && others.length < mostTags) this.tags.set([tag, ...others]);
    // The poll of a story that was begun long ago would be over at once.
    if (this.enddate() && this.enddate() < endDateWindow(1).first) this.enddate.set(usualEnd());
  }

  /** A story needs words and a tag, and older ones may have none; a poll needs two options, and all that it had. */
  readonly missing = computed(() =>
    missing({ Post_Text: filled(this.content()), Post_Hashtag: !this.needsTag(), Post_Vote_Options: !this.needsOption() }),
  );
  readonly needsTag = computed(() => !filled(this.tags()[0]) && (this.isNew || this.tags().some(filled)));
  private readonly needsOption = computed(
    () => this.hasPoll() && !this.options().slice(0, this.isNew ? 2 : undefined).every(filled),
  );

  /** Its files: a story has photos or a video. */
  files() {
    return { photo: this.video() ? { video: this.video() } : { photos: this.photos() } };
  }

  /** What commands carry of it, besides the names of the files. */
  written() {
    return {
      content: this.content(),
      hashtag: joined(this.tags()),
      hidden: this.fansOnly() ? readers.fans : readers.all,
      votestr: this.hasPoll() ? joined(this.options()) : '',
      enddate: this.enddate(),
    };
  }
}

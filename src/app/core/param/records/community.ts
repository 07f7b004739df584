import { signal } from '@angular/core';
import type { Live } from '../../live';
import type { OneOf } from '../../one-of';
import type { Story } from '../../story';
import type { From, FromPage } from './from';

const story = signal({ idx: 0 } as Story);

/** Pages hand over the story's live record: what the next page changes shows on theirs. */
export interface OneStory extends FromPage {
  data: Live<Story>;
}
export const noStory: OneStory = { data: story, prev_page: '' };

export interface StoryLikers extends Partial<FromPage> {
  postdata: Live<Story>;
}
export const noLikers: StoryLikers = { postdata: story, prev_page: '' };

export interface NewStory extends Partial<From> {
  hashtag?: string;
}
export const newStory: NewStory = { prev: '', hashtag: '' };

export interface ChangedStory extends Partial<From> {
  data: Live<Story>;
}
export const changedStory: ChangedStory = { data: story, prev: '' };

export interface OneTag extends Partial<From> {
  hashtag: string;
}
export const noTag: OneTag = { hashtag: '', prev: '' };

/** What the page of found stories is for. */
export const storyLists = { search: 1, own: 2 } as const;

export interface StorySearch extends Partial<From> {
  flag: OneOf<typeof storyLists> | 0;
}
export const noSearch: StorySearch = { flag: 0, prev: '' };

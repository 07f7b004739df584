import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
import { toggleLike } from '../records/likes';
import { Stories } from './stories';
import { applyStoryEdit, applyVote, canSee, normaliseStory, options, type StoryRow } from './story';

const row = (changes: Partial<StoryRow> = {}): StoryRow => ({
  idx: 7, acctid: 3, nicknm: 'maya', photo: 'one.jpg,two.jpg', hashtag: 'soul,choir', content: 'Hello', createddate: '2027-03-10 09:00:00',
  genre: '0', like: 4, likeflg: 0, reply: 2, avatar: 'face.jpg', hidden: 1, posttype: 2, votestr: 'Tea,Milk,Rain', votenum: '3,5,5',
  voteflg: 0, enddate: '2027-03-11', ...changes,
});

describe('a story', () => {
  let dates: DatahelperProvider;
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-10T03:00:00Z') });
    TestBed.configureTestingModule({ providers: [{ provide: NavController, useValue: {} }] });
    dates = TestBed.inject(DatahelperProvider);
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['one.jpg,two.jpg', 1, ['s/one.jpg', 's/two.jpg'], ['l/one.jpg', 'l/two.jpg']],
    ['song.mp4', 2, ['s/song.jpg'], ['m/song.mp4']],
    ['notes.txt', undefined, undefined, undefined],
    ['', undefined, undefined, undefined],
  ])('shows the media "%s" by their kind', (photo, type, image, imageX) => {
    const shown = normaliseStory(row({ photo }), dates);
    const short = (addresses?: string[]) => addresses?.map((address) => address.split('/').slice(-2).join('/'));
    expect([shown.type, short(shown.image), short(shown.imageX)]).toEqual([type, image, imageX]);
  });

  it('lets people vote until the last day is over in Seoul, counts a vote, and keeps the first leader until it is loaded again', () => {
    const story = normaliseStory(row(), dates);
    expect([story.voteend, story.votemax]).toEqual([false, 1]);
    const voted = applyVote(story, 3);
    expect([options(voted).map(({ votes }) => votes), voted.voteflg, voted.votemax]).toEqual([[3, 5, 6], 3, 1]);
    vi.setSystemTime(new Date('2027-03-11T14:59:59Z'));
    expect(normaliseStory(row(), dates).voteend).toBe(false);
    vi.setSystemTime(new Date('2027-03-11T15:00:00Z'));
    expect(normaliseStory(row(), dates).voteend).toBe(true);
  });

  it('has its writer’s face, and five options at most', () => {
    const story = normaliseStory(row({ votestr: 'a,b,c,d,e,f', votenum: '4,0' }), dates);
    expect(story.avatar).toEqual([`${AppEnvironment.url_profile_usr_s}face.jpg`]);
    expect(options(story).map(({ votes }) => votes)).toEqual([4, 0, 0, 0, 0]);
  });

  it('takes over what its author changed or removed, in the author’s own words', () => {
    const translated = { ...normaliseStory(row({ voteflg: 2 }), dates), content: 'Hola', content_ori: 'Hello', trans: true, voteend: true };
    const edit = { content: 'Hello!', photo: '', hashtag: '', hidden: 2, votestr: 'Tea,Milk', enddate: '2027-03-20' };
    const story = applyStoryEdit(translated, edit, dates);
    expect(story).toMatchObject({ ...edit, trans: false, voteend: false, image: undefined, imageX: undefined, like: 4, voteflg: 2 });
  });

  it('for fans only is for fans and its author', () => {
    const story = { hidden: 2, acctid: 3 };
    expect([canSee(story, 0, []), canSee(story, 9, [3]), canSee(story, 3, []), canSee({ hidden: 1, acctid: 3 }, 0, [])]).toEqual([
      false, true, true, true,
    ]);
  });

  it('is one cell on all pages, and knows what the back end doesn’t know yet', () => {
    const stories = TestBed.inject(Stories);
    const cell = stories.take(row());
    cell.update((story) => ({ ...story, like: 5, likeflg: 1, liking: 1, trans: true, content: 'Hola', content_ori: 'Hello' }));
    const { hashtag: _, ...untagged } = row({ reply: 3 }) as StoryRow & { hashtag: string };
    expect(stories.take(untagged)).toBe(cell);
    expect(cell()).toMatchObject({ reply: 3, like: 5, likeflg: 1, hashtag: 'soul,choir', content: 'Hola' });
    stories.take(row({ content: 'Edited' }));
    expect(cell()).toMatchObject({ content: 'Edited', trans: false });
  });
});

describe('a heart', () => {
  it('turns at once, and back when the like got nowhere', async () => {
    const story = signal({ like: 4, likeflg: 0 });
    const liked = toggleLike(story, (type) => (type === 1 ? Promise.resolve() : Promise.reject(new Error('no network'))));
    expect(story()).toMatchObject({ like: 5, likeflg: 1, liking: 1 });
    await liked;
    const unliked = toggleLike(story, () => Promise.reject(new Error('no network')));
    expect(story()).toMatchObject({ like: 4, likeflg: 0 });
    await expect(unliked).rejects.toThrow();
    expect(story()).toEqual({ like: 5, likeflg: 1, liking: 0 });
  });
});

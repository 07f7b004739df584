import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppEnvironment } from '@env';
import { NavController } from '@ionic/angular/nav-controller';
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
});

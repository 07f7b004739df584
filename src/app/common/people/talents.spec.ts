import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { User } from '@app/core/user';
import { withChanges, withTalent } from './talents';
import { traits } from './traits';

const maya = { acctid: 1, nicknm: 'maya', avatar: 'a.jpg', genre: '0,4', look: '3', hashtag: 'soul,,rnb', sex: '2', comment: 'Hi', job: 'Teacher' } as User;
const files = (addresses?: string[]) => addresses?.map((address) => address.split('/').at(-1));

describe('a performer', () => {
  it('is told in the words of the app, without what it doesn’t know', () => {
    expect(traits({ ...maya, genre: '99,4' })).toMatchObject({ talents: ['댄서'], sex: 'Female', tags: ['soul', 'rnb'] });
    expect(traits({ ...maya, genre: 'na', look: 'na', hashtag: '' })).toMatchObject({ talents: [], looks: [], tags: [] });
  });

  it('keeps what an editor doesn’t speak of, and loses the tags, the comment and the photos that were taken away', () => {
    const dates = TestBed.inject(DatahelperProvider);
    const known = withTalent(maya, { photo: 'face.jpg,side.jpg', photo2: 'song.mp4', phone: '' });
    expect([files(known.image2), files(known.image3), files(known.image3X)]).toEqual([['face.jpg', 'side.jpg'], ['song.jpg'], ['song.mp4']]);

    const saved = withChanges(known, { hashtag: '', comment: '', genre: '', avatar: 'new.jpg' }, dates);
    expect(saved).toMatchObject({ hashtag: '', comment: '', genre: '0,4', job: 'Teacher', image2: known.image2 });
    expect(files(saved.image)).toEqual(['new.jpg']);
    expect(files(withChanges(saved, { photo: 'face2.jpg' }, dates).image2)).toEqual(['face2.jpg']);
    expect(withTalent(saved, {}).image2).toEqual([]);
  });
});

import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { challengeDetails, preparedChallenge } from './challenges';
import { preparedCompany } from './people';
import { media } from './pictures';

describe('records as pages show them', () => {
  const dates = () => TestBed.inject(DatahelperProvider);

  it.each([
    ['one.jpg,two.jpg', 1, ['s/one.jpg', 's/two.jpg'], ['l/one.jpg', 'l/two.jpg']],
    ['song.mp4', 2, ['s/song.jpg'], ['m/song.mp4']],
    ['notes.txt', undefined, undefined, undefined],
    ['', undefined, undefined, undefined],
  ])('show the files "%s" by their kind', (names, type, image, imageX) => {
    const shown = media(names, 'post');
    const short = (addresses?: string[]) => addresses?.map((address) => address.split('/').slice(-2).join('/'));
    expect([shown.type, short(shown.image), short(shown.imageX)]).toEqual([type, image, imageX]);
  });

  it.each([
    ['2999-01-01', '2999-02-01', 1],
    ['2020-01-01', '2020-02-01', 2],
    ['2020-01-01', '2999-02-01', undefined],
  ])('knows whether a challenge from %s to %s runs', (startdate, enddate, timeflg) => {
    const row = { startdate, enddate } as Parameters<typeof preparedChallenge>[0];
    expect(preparedChallenge(row, dates()).timeflg).toBe(timeflg);
  });

  it('takes over what a challenge says about itself, also numbers that come as text', () => {
    const reply = { result: 200, content: '', content2: 'Prizes', tround: '2', tstate: '0' } as unknown as Parameters<typeof challengeDetails>[0];
    expect(challengeDetails(reply)).toEqual({ content2: 'Prizes', tround: 2 });
  });

  it('names the categories of an agency, the first category too, and leaves out those that no longer exist', () => {
    expect(preparedCompany({ genre: '0,99,2' })).toMatchObject({ genres: [0, 99, 2], genrenms: ['가수', '모델'] });
  });
});

import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppEnvironment } from '@env';
import { preparedChallenge, preparedEntry } from './challenges';
import { preparedBusiness } from './people';

const { url_clgpost_m } = AppEnvironment;

describe('records as pages show them', () => {
  const dates = () => TestBed.inject(DatahelperProvider);

  it('tells a video from pictures by its first file', () => {
    const entry = (photo: string) => preparedEntry({ photo, createddate: '2024-05-01 12:00:00' }, dates());
    expect(entry('clip.mp4')).toMatchObject({ type: 2, imageX: [`${url_clgpost_m}clip.mp4`] });
    expect(entry('a.jpg,b.jpg')).toMatchObject({ type: 1 });
    expect(entry('a.gif')).not.toHaveProperty('type');
  });

  it.each([
    ['2999-01-01', '2999-02-01', 1],
    ['2020-01-01', '2020-02-01', 2],
    ['2020-01-01', '2999-02-01', undefined],
  ])('knows whether a challenge from %s to %s runs', (startdate, enddate, timeflg) => {
    const row = { startdate, enddate } as Parameters<typeof preparedChallenge>[0];
    expect(preparedChallenge(row, dates()).timeflg).toBe(timeflg);
  });

  it('names the categories of a business, the first category too, and leaves out those that no longer exist', () => {
    expect(preparedBusiness({ genre: '0,99,2' })).toMatchObject({ genres: [0, 99, 2], genrenms: ['가수', '모델'] });
  });
});

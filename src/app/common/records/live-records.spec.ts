import { TestBed } from '@angular/core/testing';
import type { Reply } from '@app/core/api/command';
import type { EntryRow } from '@app/core/entry';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Entries } from './entries';
import { liked, toggle } from './toggle';

const row = (changes: Partial<EntryRow> = {}): EntryRow => ({
  idx: 7, acctid: 3, nicknm: 'maya', photo: 'one.jpg', content: 'Hello', createddate: '2027-03-10 09:00:00', like: 4, likeflg: 0,
  avatar: 'face.jpg', reply: 2, ...changes,
});
const marks = ({ like, likeflg }: { like: number; likeflg: number }) => [like, likeflg];

/** Replies that come when the test says so, in the order in which they were asked for. */
const backEnd = () => {
  const asked: { on: boolean; answer: (reply: Reply) => void; fail: (error: Error) => void }[] = [];
  const send = (on: boolean) => new Promise<Reply>((answer, fail) => asked.push({ on, answer, fail }));
  return { asked, send, next: (count: number) => vi.waitFor(() => expect(asked).toHaveLength(count)) };
};

describe('a live record', () => {
  const entries = () => TestBed.inject(Entries);

  it('is one for all pages; a list that says less takes nothing away', () => {
    const entry = entries().take(row({ thumb: 'cover.jpg', clgidx: 9 }));
    expect(entries().take(row({ reply: 3 }))).toBe(entry);
    expect(entry()).toMatchObject({ reply: 3, clgidx: 9, thumb_view: expect.stringContaining('cover.jpg') });
  });

  it('is another one for whoever signs in after somebody else', () => {
    const takenBy = (acctid: number) => (TestBed.inject(DatahelperProvider).setMyAcctId(acctid), entries().take(row()));
    const entry = takenBy(3);
    expect([takenBy(3) === entry, takenBy(0) === entry, takenBy(4) === entry]).toEqual([true, false, false]);
  });

  it('stays in the language in which it is read until its author changes the words', () => {
    const entry = entries().take(row());
    entry.update((now) => ({ ...now, trans: true, content: 'Hola', content_ori: 'Hello' }));
    entries().take(row());
    expect(entry()).toMatchObject({ content: 'Hola', trans: true });
    entries().take(row({ content: 'Edited' }));
    expect(entry()).toMatchObject({ content: 'Edited', trans: false });
  });

  it('turns its heart at once, whatever older lists say, and back when the like doesn’t count', async () => {
    const entry = entries().take(row());
    const { asked, send, next } = backEnd();
    const reply = toggle(entry, liked, send);
    expect(marks(entry())).toEqual([5, 1]);
    await next(1);
    entries().take(row());
    expect(marks(entry())).toEqual([5, 1]);
    asked[0].answer({ result: 346 });
    expect([await reply, marks(entry())]).toEqual([{ result: 346 }, [4, 0]]);
    entries().take(row({ like: 9 }));
    expect(marks(entry())).toEqual([9, 0]);
  });

  it.each([
    ['both count', ['yes', 'yes'], [4, 0]],
    ['the first is lost', ['no', 'yes'], [4, 0]],
    ['the second is lost', ['yes', 'no'], [5, 1]],
    ['both are lost', ['no', 'no'], [4, 0]],
  ])('liked and unliked in a hurry it shows what the back end knows when %s', async (_, answers, expected) => {
    const entry = entries().take(row());
    const { asked, send, next } = backEnd();
    const taps = [toggle(entry, liked, send), toggle(entry, liked, send)];
    expect(marks(entry())).toEqual([4, 0]);
    for (const [k, answer] of answers.entries()) {
      await next(k + 1);
      if (answer === 'yes') asked[k].answer({});
      else asked[k].fail(new Error('no network'));
    }
    await Promise.all(taps);
    expect([asked.map(({ on }) => on), marks(entry())]).toEqual([[true, false], expected]);
  });
});

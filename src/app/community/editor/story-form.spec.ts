import type { Story } from '@app/core/story';
import { StoryForm } from './story-form';

it('asks a new story for words, a tag and two options, and joins what is filled', () => {
  const form = new StoryForm();
  form.beginWith('roof');
  const ready = [!form.missing().length];
  const then = (change: () => void) => (change(), ready.push(!form.missing().length));
  then(() => form.content.set('Which shoes?'));
  then(() => form.hasPoll.set(true));
  then(() => form.options.set(['Sneakers', '', '', 'Barefoot']));
  then(() => form.options.set(['Sneakers', 'Socks', '', 'Barefoot']));
  then(() => form.tags.set(['', 'shoes']));
  then(() => form.tags.set(['roof', '', 'shoes']));
  expect(ready).toEqual([false, true, false, false, true, false, true]);
  expect(form.written()).toMatchObject({ hashtag: 'roof,shoes', votestr: 'Sneakers,Socks,Barefoot', hidden: 1, enddate: '' });
});

it.each([
  [['', ''], ['roof']],
  [['jazz', 'roof'], ['roof', 'jazz']],
  [['jazz', 'tea', 'rain'], ['jazz', 'tea', 'rain']],
])('begins %s with the tag that its writer comes from, and drops none of theirs', (tags, then) => {
  const form = new StoryForm();
  form.tags.set(tags);
  form.beginWith('roof');
  expect(form.tags()).toEqual(then);
});

it('gives the poll of a story that was begun long ago another week, and no other one', () => {
  vi.setSystemTime('2027-01-20T03:00:00Z');
  const ends = ['2027-01-19', '2027-01-20', ''].map((enddate) => {
    const form = new StoryForm();
    form.enddate.set(enddate);
    form.beginWith();
    return form.enddate();
  });
  expect(ends).toEqual(['2027-01-27', '2027-01-20', '']);
});

it('keeps every option that people may have voted for, and no tag where there was none', () => {
  const form = new StoryForm({ content: 'Tea?', hashtag: '', posttype: 2, votestr: 'Yes,No,Later', votenum: '1,2,3', hidden: 2 } as Story);
  expect(form.missing()).toEqual([]);
  expect(form.written()).toMatchObject({ hashtag: '', votestr: 'Yes,No,Later', hidden: 2 });
  form.options.set(['Yes', 'No', '']);
  expect(form.missing()).not.toEqual([]);
});

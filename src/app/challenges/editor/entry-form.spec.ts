import type { Entry } from '@app/core/entry';
import { photos, video } from '@app/core/pictures';
import { EntryForm } from './entry-form';

const film = { content: 'One line', type: video, imageX: ['film.mp4'], playtm: 12 } as Entry;

it('needs words, and photos or a video as its challenge wants', () => {
  const form = new EntryForm(photos);
  form.content.value.set(' ');
  expect(form.missing()).toEqual(['Challenge_Content', 'Img']);
  expect(new EntryForm(video).missing()).toEqual(['Challenge_Content', 'Video']);
  form.content.value.set('One line');
  form.media.photos.set(['one.jpg']);
  expect(form.missing()).toEqual([]);
});

it('keeps a cover with its video, and offers a new one with another video', async () => {
  const form = new EntryForm(video, { ...film, thumb_view: 'cover.jpg' });
  expect([form.takesCover(), form.cover(), await form.written()]).toEqual([true, ['cover.jpg'], { content: 'One line', playtm: 12 }]);
  form.cover.set(['other.jpg']);
  expect(form.files().thumb).toEqual({ photos: ['other.jpg'] });
  form.media.video.set('');
  expect([form.takesCover(), form.cover()]).toEqual([false, []]);
  form.media.video.set('new.mp4');
  expect([form.takesCover(), form.cover()]).toEqual([true, []]);
  expect(new EntryForm(video, film).takesCover()).toBe(false);
});

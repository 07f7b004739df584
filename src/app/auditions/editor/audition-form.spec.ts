import type { Audition } from '@app/core/audition';
import { AuditionForm } from './audition-form';

const dancers = {
  idx: 4, title: 'Dancers', content: 'Eight of you', comment: 'By the sea', enddate: '2027-04-01', guide1: '-', guide2: '-',
  genre: 4, imageX: ['a.jpg'],
} as unknown as Audition;

it('asks a new audition for a poster, its category and every text but the missions, in the order of the page', () => {
  const form = new AuditionForm();
  expect(form.missing()).toEqual([
    'Audition_Image', 'Audition_Name', 'Category', 'Audition_Enddate', 'Audition_Comment', 'Audition_Content', 'Apply_Qualify', 'Apply_Process',
  ]);
  const { title, content, comment, ...others } = form.texts;
  for (const { value } of [title, content, comment]) value.set('x');
  for (const { value } of [others.enddate, others.guide1, others.guide2]) value.set('x');
  form.photos.set(['a.jpg']);
  form.genres.set([3]);
  expect(form.missing()).toEqual(['Audition_Name', 'Audition_Comment', 'Audition_Content']);
  title.value.set('x'.repeat(61));
  for (const { value } of [content, comment]) value.set('xx');
  expect(form.missing()).toEqual(['Audition_Name']);
  title.value.set('x'.repeat(60));
  expect([form.missing(), form.written().genre]).toEqual([[], 3]);
});

it('keeps the category of an audition when none is chosen', () => {
  const form = new AuditionForm(dancers);
  expect(form.missing()).toEqual([]);
  form.genres.set([]);
  expect(form.written()).toMatchObject({ title: 'Dancers', genre: 4, mission1: '' });
  form.genres.set([2]);
  expect(form.written().genre).toBe(2);
});

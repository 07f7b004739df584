import { renderPopup } from '../popup.testing';
import { VisualModalComponent } from './look-tags';

it('answers the tags in the order in which they were chosen, the most telling first', async () => {
  const { popup, element, fixture, texts, toasts } = renderPopup('lookTags', VisualModalComponent, { visuals: '5,70,8' });
  const tags = element.querySelectorAll<HTMLElement>('[aria-pressed]');
  const tap = (...places: number[]) => places.forEach((place) => tags[place].click());

  expect(texts('b')).toEqual(['1', '2']);
  tap(40, 3, 12);
  tap(20);
  expect(toasts).toEqual(['User_Visual_Max']);
  tap(5, 1);
  await fixture.whenStable();
  [...element.querySelectorAll('ion-button')].at(-1)!.click();
  expect(await popup.answered).toEqual({ choice: '8,40,3,12,1' });
});

import { TestBed } from '@angular/core/testing';
import { ChallengePostCell, HighlightCell } from './cells';

const image = ['a.jpg', 'b.jpg', 'c.jpg'];

describe('cells of a profile', () => {
  it.each([
    [ChallengePostCell, { image, type: 1 }, 'a.jpg', ['.more']],
    [ChallengePostCell, { image, type: 2, thumb_view: 'still.jpg' }, 'still.jpg', ['.play']],
    [ChallengePostCell, { image, type: 2 }, 'a.jpg', ['.play']],
    [HighlightCell, { image, imgtype: 2, type: 1 }, 'a.jpg', ['.play']],
    [HighlightCell, { image: ['a.jpg'], imgtype: 1 }, 'a.jpg', []],
  ])('%o marks %o', (cell, data, picture, marks) => {
    const view = TestBed.createComponent<ChallengePostCell | HighlightCell>(cell);
    view.componentRef.setInput('data', data);
    view.detectChanges();
    const element: HTMLElement = view.nativeElement;
    expect(element.querySelector('app-picture img')?.getAttribute('src')).toBe(picture);
    expect(['.more', '.play'].filter((mark) => element.querySelector(mark))).toEqual(marks);
  });
});

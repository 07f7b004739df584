import { TestBed } from '@angular/core/testing';
import { EntryTile, HighlightTile } from './tiles';

const image = ['a.jpg', 'b.jpg', 'c.jpg'];

describe('tiles of a profile', () => {
  it.each([
    [EntryTile, { image, type: 1 }, 'a.jpg', ['.more']],
    [EntryTile, { image, type: 2, thumb_view: 'still.jpg' }, 'still.jpg', ['.play']],
    [EntryTile, { image, type: 2 }, 'a.jpg', ['.play']],
    [HighlightTile, { image, imgtype: 2, type: 1 }, 'a.jpg', ['.play']],
    [HighlightTile, { image: ['a.jpg'], imgtype: 1 }, 'a.jpg', []],
  ])('%o marks %o', (tile, data, picture, marks) => {
    const view = TestBed.createComponent<EntryTile | HighlightTile>(tile);
    view.componentRef.setInput('data', data);
    view.detectChanges();
    const element: HTMLElement = view.nativeElement;
    expect(element.querySelector('app-picture img')?.getAttribute('src')).toBe(picture);
    expect(['.more', '.play'].filter((mark) => element.querySelector(mark))).toEqual(marks);
  });
});

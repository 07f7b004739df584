import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { nearScreen } from '@app/common/ui/near-screen';
import { Picture } from '@app/common/ui/picture';

/** As high as the bar above the page. */
const bar = 56;

/** The picture on top of a page, over the whole width. */
@Component({
  selector: 'app-cover',
  imports: [Picture],
  template: `<app-picture [src]="src()" />`,
  styles: `
    :host {
      display: block;
      aspect-ratio: 2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Cover {
  readonly src = input<string | undefined>();
  /** Some of it shows below the bar. */
  readonly shows = nearScreen(-bar);
}

import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Picture } from './picture';

/** A person's or an agency's face, round, at one of the sizes that the app knows. */
@Component({
  selector: 'app-avatar',
  imports: [Picture],
  template: `<app-picture [src]="src()" [alt]="name()" />`,
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--size, 40px);
      aspect-ratio: 1;
      border-radius: var(--z-radius-round);
      overflow: hidden;
    }

    :host(.small) {
      --size: 32px;
    }

    :host(.large) {
      --size: 64px;
    }

    :host(.fresh) {
      outline: 2px solid var(--z-accent);
      outline-offset: 2px;
    }
  `,
  host: { '[class.fresh]': 'fresh()', '[class]': 'size()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Avatar {
  readonly src = input<string | undefined>();
  readonly name = input('');
  readonly size = input<'small' | 'medium' | 'large'>('medium');
  /** Has something new to see. */
  readonly fresh = input(false, { transform: booleanAttribute });
}

import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Picture } from './picture';

/**
 * A person's or an agency's face, round, at one of the sizes that the app knows. Without one, the name's first letter.
 * Whoever listens to the page hears the name from what stands beside it.
 */
@Component({
  selector: 'app-avatar',
  imports: [Picture],
  template: `
    <app-picture [src]="src()">
      <svg viewBox="0 0 40 40" aria-hidden="true"><text x="20" y="20">{{ initial() }}</text></svg>
    </app-picture>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--size, 40px);
      aspect-ratio: 1;
      border-radius: var(--z-radius-round);
      overflow: hidden;
    }

    svg {
      display: block;
      background: var(--z-accent-soft);
    }

    text {
      font-size: 18px;
      font-weight: var(--z-bold);
      fill: var(--z-accent);
      text-anchor: middle;
      dominant-baseline: central;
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
  readonly name = input('', { transform: (name?: string) => name ?? '' });
  protected readonly initial = computed(() => (/[\p{L}\p{N}]/u.exec(this.name()) ?? [...this.name()])[0]?.toUpperCase());
  readonly size = input<'small' | 'medium' | 'large'>('medium');
  /** Has something new to see. */
  readonly fresh = input(false, { transform: booleanAttribute });
}

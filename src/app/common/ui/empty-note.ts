import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Says that a list has nothing to show, and what could be done about it. */
@Component({
  selector: 'app-empty-note',
  template: `
    <img [src]="icon()" alt="" width="40" height="40" />
    <p>{{ text() }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--z-space-3);
      padding: var(--z-space-12) var(--z-space-6);
      text-align: center;
    }

    img {
      opacity: 0.5;
    }

    p {
      margin: 0;
      color: var(--z-text-soft);
      font-size: var(--z-type-m);
      white-space: pre-line;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyNote {
  readonly text = input.required<string>();
  readonly icon = input('assets/icon/etc/appicon_storypost.svg');
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Says that a list has nothing to show, and what could be done about it. */
@Component({
  selector: 'app-empty-note',
  template: `
    <i><img [src]="icon()" alt="" width="32" height="32" /></i>
    <p>{{ text() }}</p>
    <ng-content />
  `,
  styleUrl: './list-note.scss',
  styles: `
    i {
      padding: var(--z-space-5);
      margin-top: var(--z-space-6);
      background: var(--z-field);
      border-radius: var(--z-radius-round);
    }

    img {
      display: block;
      opacity: 0.6;
    }

    :host-context(.on-stage) img {
      filter: invert(1);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyNote {
  readonly text = input.required<string>();
  readonly icon = input('assets/icon/etc/appicon_storypost.svg');
}

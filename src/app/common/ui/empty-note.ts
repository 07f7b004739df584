import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Says that a list has nothing to show, and what could be done about it. */
@Component({
  selector: 'app-empty-note',
  template: `
    <img [src]="icon()" alt="" width="40" height="40" />
    <p>{{ text() }}</p>
    <ng-content />
  `,
  styleUrl: './list-note.scss',
  styles: `
    img {
      margin-top: var(--z-space-6);
      opacity: 0.5;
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

import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { MediaField } from '@app/common/media/media-field';
import type { TextKey } from '@app/core/language/text-key';
import { type Letter, longest } from './letter';

/** Where a letter to the team is written, below what it is about. */
@Component({
  selector: 'app-letter-fields',
  imports: [MediaField, TextArea],
  template: `
    <ng-content />
    <app-text-area counted [max]="longest" [label]="hint()" [field]="letter().text" [locked]="locked()" />
    <app-media-field [limit]="1" [(photos)]="letter().photos" [locked]="locked()" />
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LetterFields {
  readonly letter = input.required<Letter>();
  readonly hint = input.required<TextKey>();
  readonly locked = input(false, { transform: booleanAttribute });
  protected readonly longest = longest;
}

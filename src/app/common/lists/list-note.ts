import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { EmptyNote } from '@app/common/ui/empty-note';
import { RetryRow } from '@app/common/ui/retry-row';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OffsetFeed } from './offset-feed';

/**
 * Stands below a list that comes in one go: another try after a failure, words when there is nothing, and until the rows
 * come whatever the tag holds: `<app-list-note [feed]="fans" empty="My_Fan_List_Null"><app-row-ghosts /></app-list-note>`.
 */
@Component({
  selector: 'app-list-note',
  imports: [EmptyNote, RetryRow, TranslatePipe],
  template: `
    @if (feed().state() === 'failed') {
      <app-retry-row (retry)="feed().more()" />
    } @else if (!feed().rows().length) {
      @if (feed().state() !== 'ended') {
        <ng-content />
      } @else if (empty(); as text) {
        <app-empty-note [text]="text | translate" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListNote {
  readonly feed = input.required<Pick<OffsetFeed<unknown>, 'state' | 'rows' | 'more'>>();
  readonly empty = input<TextKey>();
}

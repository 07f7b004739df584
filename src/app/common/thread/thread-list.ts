import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import { NearRows } from '../lists/near-rows';
import { Avatar } from '../ui/avatar';
import { RetryRow } from '../ui/retry-row';
import { When } from '../ui/when';
import type { Comment } from './comments';
import type { Thread } from './thread';

/** The comments under something, with what can be done with each. */
@Component({
  selector: 'app-thread',
  imports: [Avatar, NearRows, RetryRow, TranslatePipe, When, WrittenIn],
  templateUrl: './thread-list.html',
  styleUrl: './thread-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThreadList {
  readonly thread = input.required<Thread>();
  /** Stands above them with their name; a panel has that in its own title. */
  readonly count = input<number>();
  /** Someone wants to see who wrote a comment. */
  readonly writer = output<Comment>();
  protected readonly ass = AppAssets;
}

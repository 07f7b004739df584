import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { MediaTile } from '@app/common/tiles/tiles';
import { Avatar } from '@app/common/ui/avatar';
import { SideArrows } from '@app/common/ui/side-arrows';
import type { Entry } from '@app/core/entry';
import type { Live } from '@app/core/live';

const shown = 10;

/** Challenge posts side by side, with their performers' names. */
@Component({
  selector: 'app-post-row',
  imports: [Avatar, MediaTile, SideArrows],
  templateUrl: './post-row.html',
  styleUrl: './post-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PostRow {
  readonly heading = input.required<string>();
  /** Nothing while they are on their way. */
  readonly posts = input.required<readonly Live<Entry>[] | undefined>();
  /** The place of the post that was touched. */
  readonly open = output<number>();
  protected readonly cards = computed(() => this.posts()?.slice(0, shown));
}

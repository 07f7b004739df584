import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { LinkedText } from '@app/common/ui/linked-text';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { AppAssets } from '@app/core/static/app-assets';
import type { Partner } from '../partners';
import { led, type Line } from './lines';
import { LongPress } from './long-press';
import type { MessageActions } from './message-actions';

/** One message of a talk, at the side of whoever wrote it. */
@Component({
  selector: 'app-message',
  imports: [Avatar, LinkedText, LongPress, Picture, TranslatePipe, When, WrittenIn],
  templateUrl: './message.html',
  styleUrl: './message.scss',
  host: {
    '[class.mine]': 'line().isMine', '[class.first]': 'line().isFirst', '[class.newest]': 'line().isNewest', '(click)': 'tapped($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageView {
  readonly line = input.required<Line>();
  readonly peer = input.required<Partner>();
  readonly actions = input.required<MessageActions>();
  protected readonly ass = AppAssets;

  protected readonly text = computed(() => this.actions().textOf(this.line().said));
  protected readonly words = computed(() => led(this.text()));
  /** The room that a photo takes, before it is there. Very long and very wide ones are cut. */
  protected readonly shape = computed(() => {
    const { width = 3, height = 4 } = this.line().said;
    return Math.min(Math.max(width / height, 0.6), 1.8) || 0.75;
  });

  /** A finger may take a photo by its time, too. */
  protected tapped({ target }: Event) {
    const { said } = this.line();
    if (target instanceof HTMLTimeElement && said.photo && !said.hide_opt) void this.actions().photoView(said);
  }
}

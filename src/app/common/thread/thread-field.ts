import { ChangeDetectionStrategy, Component, computed, effect, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import type { TextKey } from '@app/core/language/text-key';
import { Timers } from '../page/timers';
import { MessageField } from '../ui/message-field';
import type { Thread } from './thread';

/** The keyboard follows once the row that was tapped has settled. */
const settled = 350;

/** Where people write comments and replies; it stands in the page's footer. Only who may write sees it. */
@Component({
  selector: 'app-thread-field',
  imports: [MessageField, TranslatePipe],
  templateUrl: './thread-field.html',
  styleUrl: './thread-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThreadField {
  readonly thread = input.required<Thread>();
  protected readonly ass = AppAssets;
  protected readonly hint = computed((): TextKey => {
    const thread = this.thread();
    if (thread.kind() === 'comments') return 'REPLY_HOLDER';
    if (thread.answering()) return thread.isPrivate() ? 'ACTIV_ANS_HOLDER' : 'ACTIV_ANS_HOLDER2';
    return thread.isPrivate() ? 'ACTIV_QUE_HOLDER' : 'ACTIV_QUE_HOLDER2';
  });
  private readonly field = viewChild(MessageField);

  constructor() {
    const timers = new Timers();
    effect(() => {
      if (this.thread().answering() || this.thread().asking()) timers.after(settled, () => this.field()?.focus());
    });
  }
}

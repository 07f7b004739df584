import { ChangeDetectionStrategy, Component, effect, type ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { filled } from '../forms/rules';
import { Timers } from '../page/timers';
import type { Thread } from './thread';

/** The keyboard follows once the row that was tapped has settled. */
const settled = 350;

/** Where users write comments and replies; it stands in the page's footer. Nobody else sees it. */
@Component({
  selector: 'app-thread-field',
  imports: [TranslatePipe],
  templateUrl: './thread-field.html',
  styleUrl: './thread-field.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThreadField {
  readonly thread = input.required<Thread>();
  protected readonly writes = inject(DatahelperProvider).acct_type;
  protected readonly ass = AppAssets;
  protected readonly filled = filled;
  private readonly field = viewChild<ElementRef<HTMLTextAreaElement>>('field');

  constructor() {
    const timers = new Timers();
    effect(() => {
      if (this.thread().answering()) timers.after(settled, () => this.field()?.nativeElement.focus());
    });
  }
}

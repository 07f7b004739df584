import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { PersonRow } from '@app/common/cards/person-row';
import { onScreen } from '@app/core/api/turns';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { hiddenMark, partnerIn, photoMark, type TalkRow } from '@app/core/talk/talk';
import { Partners } from '../partners';

/** What the back end calls a last message that isn't a text. */
const marks: Partial<Record<string, TextKey>> = { [photoMark]: 'CHAT_IMG_ATTACH', [hiddenMark]: 'CHAT_MSG_DELETED' };

/** A talk in the list: with whom, what was said last, and whether that is new. */
@Component({
  selector: 'app-talk-row',
  imports: [PersonRow, TranslatePipe],
  template: `
    @let line = talk().last_msg ?? '';
    @let mark = marks[line];
    <app-person-row
      [face]="partner().face"
      [name]="partner().nicknm"
      [line]="mark ? (mark | translate) : line"
      [written]="!mark"
      (open)="open.emit()"
    >
      <time>{{ talk().last_datefm }}</time>
      @if (talk().newmark) {
        <i class="new-mark" role="img" [attr.aria-label]="'Talk_New' | translate"></i>
      }
    </app-person-row>
  `,
  styles: `
    time {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TalkRowView {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly partners = inject(Partners);
  protected readonly marks = marks;

  readonly talk = input.required<TalkRow>();
  readonly open = output();

  private readonly isShown = onScreen();
  protected readonly partner = computed(() => this.partners.of(partnerIn(this.talk(), this.datahelperProvider.getMyAcctId()), this.isShown));
}

import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ElectionDetails } from '@app/core/election';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { EventLanguage } from '../event-language';
import type { Star } from './candidates';
import { PickBoard } from './pick-board';

/** A ticket with the fan's name, the date and their stars, to be shown around. */
@Component({
  selector: 'app-certificate',
  imports: [PickBoard, TranslatePipe],
  template: `
    <article>
      <img alt="" width="300" height="42" [src]="language.picture('date_label.png')" />
      <p class="small">{{ language.text(election(), 'datestring') }}</p>
      <h2 data-looked-at>{{ name() }}</h2>
      <p class="small">{{ time() }}&nbsp;{{ 'election_done_txt' | translate }}</p>
      <app-pick-board data-looked-at [board]="board()" />
      <img alt="" width="300" height="42" [src]="language.picture('done_label.png')" />
      <p class="names">{{ names() }}</p>
    </article>
  `,
  styleUrl: './certificate.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Certificate {
  protected readonly language = inject(EventLanguage);
  protected readonly name = inject(DatahelperProvider).getMyName;
  readonly election = input.required<ElectionDetails>();
  readonly time = input('');
  readonly board = input.required<readonly (Star | undefined)[]>();
  readonly names = input('');
}

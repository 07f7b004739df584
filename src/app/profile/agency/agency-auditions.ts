import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { AuditionCard } from '@app/common/cards/audition-card';
import { FeedEnd } from '@app/common/lists/feed-end';
import { NearRows } from '@app/common/lists/near-rows';
import type { OffsetFeed } from '@app/common/lists/offset-feed';
import { Auditions } from '@app/common/records/auditions';
import { liveFeed } from '@app/common/records/live-feed';
import { EmptyNote } from '@app/common/ui/empty-note';
import { HttpSendProvider } from '@app/core/api/http-send';
import { type Audition, type AuditionRow, auditionState } from '@app/core/audition';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** An agency's auditions for a page: those that recruit, and those that are over. They come in one go. */
export const agencyAuditions = (acctid: () => number) => {
  const httpSendProvider = inject(HttpSendProvider);
  const { isMe } = inject(DatahelperProvider);
  /** What a list leaves out, an audition's own page learns. */
  const listed = (rows: readonly object[]) => rows as AuditionRow[];
  return {
    open: liveFeed(Auditions, {
      load: async () => listed(await httpSendProvider.send_audition_biz_list(acctid())),
      keep: ({ statecd }) => statecd !== auditionState.closed,
      gains: () => isMe(acctid()),
      pageSize: Infinity,
    }),
    ended: liveFeed(Auditions, {
      // Whoever has seen one before it was closed knows it as open.
      load: async () => listed(await httpSendProvider.send_audition_biz_past_list(acctid())).map((row) => ({ ...row, statecd: auditionState.closed })),
      pageSize: Infinity,
    }),
  };
};

/** An agency's auditions on its profile. The tag holds what stands above them. */
@Component({
  selector: 'app-agency-auditions',
  imports: [AuditionCard, EmptyNote, FeedEnd, NearRows, TranslatePipe],
  template: `
    <div class="sides" role="group">
      <button type="button" class="chip" [attr.aria-pressed]="!past()" (click)="past.set(false)">{{ 'Audition_On' | translate }}</button>
      <button type="button" class="chip" [attr.aria-pressed]="past()" (click)="past.set(true)">{{ 'Audition_End' | translate }}</button>
    </div>
    <ng-content />
    <app-audition-card
      *appNear="let audition of shown().rows()"
      [named]="false"
      [audition]="audition()"
      [ended]="past()"
      (open)="show.emit(audition)"
    />
    @if (shown().empty()) {
      <app-empty-note [text]="(past() ? 'CLUB_ACTIV_RECODE_NULL' : 'ACTIV_LIST_NULL') | translate" />
    } @else if (shown().state() !== 'ended') {
      <app-feed-end [feed]="shown()" />
    }
  `,
  styleUrl: '../company/list.scss',
  styles: `
    .sides {
      display: flex;
      gap: var(--z-space-2);
    }

    .sides button {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgencyAuditions {
  readonly open = input.required<OffsetFeed<Live<Audition>>>();
  readonly ended = input.required<OffsetFeed<Live<Audition>>>();
  readonly show = output<Live<Audition>>();
  protected readonly past = signal(false);
  protected readonly shown = computed(() => (this.past() ? this.ended() : this.open()));
}

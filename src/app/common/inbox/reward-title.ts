import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { AfterName } from '@app/core/language/after-name';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { type LedgerEntry, moved, reasons } from '@app/core/mail';
import { ParamProvider } from '@app/core/param/param';

/** Where the name stands: before the text, there in Korean only, or nowhere. */
type Title = { text: TextKey; name?: 'first' | 'first in Korean' };

const titles: Record<string, Title | undefined> = {
  [reasons.ranking]: { text: 'Mail_1', name: 'first' },
  [reasons.gift + moved.in]: { text: 'Mail_2', name: 'first in Korean' },
  [reasons.gift + moved.out]: { text: 'Mail_2_Out', name: 'first in Korean' },
  [reasons.referral]: { text: 'Mail_3', name: 'first in Korean' },
  [reasons.team]: { text: 'Mail_4' },
  [reasons.checkIn]: { text: 'Mail_5' },
  [reasons.answer]: { text: 'Mail_6', name: 'first in Korean' },
  [reasons.used]: { text: 'Mail_7', name: 'first' },
  [reasons.cancelled]: { text: 'Mail_8', name: 'first' },
  [reasons.requested]: { text: 'Mail_9', name: 'first' },
};

/** Why star pieces come or went: `<app-reward-title [reward]="entry" [name]="entry.targetnm" />` says "Star Pieces sent to maya". */
@Component({
  selector: 'app-reward-title',
  imports: [AfterName, TranslatePipe, WrittenIn],
  template: `
    @if (title(); as title) {
      @if (nameLeads()) {
        <b [attr.lang]="name() | writtenIn">{{ name() }}</b>
      }
      {{ title.text | translate | afterName: nameLeads() }}
      @if (title.name && !nameLeads()) {
        <b [attr.lang]="name() | writtenIn">{{ name() }}</b>
      }
      @if (reward().rewardtype === reasons.team && reward().msg) {
        <small [attr.lang]="reward().msg | writtenIn">: {{ reward().msg }}</small>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    small {
      font-size: inherit;
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RewardTitle {
  private readonly param = inject(ParamProvider);

  protected readonly reasons = reasons;

  readonly reward = input.required<Pick<LedgerEntry, 'rewardtype' | 'msg'> & Partial<Pick<LedgerEntry, 'statecd'>>>();
  readonly name = input.required<string>();

  protected readonly title = computed(() => {
    // What waits in the mailbox has come in.
    const { rewardtype, statecd = moved.in } = this.reward();
    return titles[rewardtype === reasons.gift ? rewardtype + statecd : rewardtype];
  });
  protected readonly nameLeads = computed(() => {
    const place = this.title()?.name;
    return place === 'first' || (place === 'first in Korean' && this.param.locale_ui() === 'ko');
  });
}

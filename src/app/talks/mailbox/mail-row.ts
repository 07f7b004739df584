import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RewardTitle } from '@app/common/inbox/reward-title';
import { When } from '@app/common/ui/when';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { type Mail, reasons } from '@app/core/mail';
import { AppAssets } from '@app/core/static/app-assets';

const { gift, answer } = reasons;
const { crown, newgift, my3, app_icon, date_blue, newreply, sp_icon } = AppAssets;
const icons: Record<number, string | undefined> = {
  [reasons.ranking]: crown, [gift]: newgift, [reasons.referral]: my3, [reasons.team]: app_icon, [reasons.checkIn]: date_blue, [answer]: newreply,
};

const done: Record<number, TextKey | undefined> = { 1: 'Mail_Open_Done', 2: 'Mail_Open_Done2' };

/** A mail with what is in it. While it waits, a tap collects it or opens its message. */
@Component({
  selector: 'app-mail-row',
  imports: [RewardTitle, TranslatePipe, When],
  template: `
    @let one = mail();
    <button type="button" [disabled]="one.deleted || one.collecting" (click)="open.emit()">
      <img alt="" [src]="icon()" [class]="'kind-' + one.rewardtype" />
      <span class="words">
        @if (hasReason()) {
          <app-reward-title [reward]="one" [name]="one.sendernm" />
        }
        @if (one.rewardtype !== answer) {
          <b>{{ one.itemcnt.toLocaleString() }}&nbsp;SP</b>
        }
        <small>{{ one.createddate | when: 'ago' }}</small>
      </span>
      <span class="sign" [class.opens]="opens()" [class.done]="one.deleted">{{ sign() | translate }}</span>
    </button>
  `,
  styleUrls: ['../../common/inbox/row.scss', './mail-row.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MailRow {
  protected readonly answer = answer;

  readonly mail = input.required<Mail>();
  readonly open = output();

  protected readonly icon = computed(() => icons[this.mail().rewardtype] ?? sp_icon);
  /** Star pieces that come for a reason of their own speak for themselves. */
  protected readonly hasReason = computed(() => this.mail().rewardtype in icons);
  /** People write with these. */
  protected readonly opens = computed(() => [gift, answer].includes(this.mail().rewardtype));
  protected readonly sign = computed((): TextKey => done[this.mail().deleted ?? 0] ?? (this.opens() ? 'Mail_Open' : 'Get_Mail_SP'));
}

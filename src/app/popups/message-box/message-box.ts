import { ChangeDetectionStrategy, Component, computed, inject, input, output, ViewEncapsulation } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';

/** The inside of a centred popup: an icon where it helps, what is written between its tags (`h2` large, `p` small), and one or two buttons. */
@Component({
  selector: 'app-message-box',
  imports: [IonButton, TranslatePipe],
  templateUrl: './message-box.html',
  styleUrl: './message-box.scss',
  // The texts come from the popup around it, and are styled here.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageBox {
  private readonly utilHelper = inject(UtilHelperLite);

  readonly icon = input<string>();
  /** Only what has failed, or is about to be lost, alarms people. */
  readonly tone = input<'calm' | 'failed' | 'destroys'>('calm');
  /** The text keys of the buttons. Without `cancel` there is only one. */
  readonly confirm = input<TextKey>('OK');
  readonly cancel = input<TextKey>();
  readonly disabled = input(false);
  readonly confirmed = output();
  readonly cancelled = output();

  protected readonly sign = computed(() => this.icon() ?? (this.tone() === 'calm' ? undefined : AppAssets.alert_red));

  protected yes() {
    this.utilHelper.btnFeedback(tick);
    this.confirmed.emit();
  }

  protected no() {
    this.utilHelper.btnFeedback();
    this.cancelled.emit();
  }
}

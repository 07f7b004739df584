import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OneOf } from '@app/core/one-of';
import { AppAssets } from '@app/core/static/app-assets';
import { messageChoices } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';

type Choice = OneOf<typeof messageChoices>;

/** What can be done with a message of a talk: copy it, or translate it and back. */
@Component({
  selector: 'app-copy-helper',
  imports: [TranslatePipe],
  template: `
    @for (option of options; track option.flg) {
      <button type="button" (click)="choose(option.flg)">
        <img alt="" width="24" height="24" [src]="option.icon" />
        {{ option.text | translate }}
      </button>
    }
  `,
  styleUrl: './message-options.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyHelperComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly popup = injectPopup('messageOptions');

  protected readonly options: { flg: Choice; text: TextKey; icon: string }[] = [
    { flg: messageChoices.copy, text: 'DO_COPY', icon: AppAssets.ion_copy },
    this.popup.inputs.trans
      ? { flg: messageChoices.translate, text: 'Original', icon: AppAssets.trans_gray }
      : { flg: messageChoices.translate, text: 'Translate', icon: AppAssets.trans_blue },
  ];

  protected choose(flg: Choice) {
    this.utilHelper.btnFeedback();
    this.popup.answer({ flg });
  }
}

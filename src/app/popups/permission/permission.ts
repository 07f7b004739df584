import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OneOf } from '@app/core/one-of';
import { missing } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';

type Missing = { text: TextKey; detail?: TextKey; go: TextKey };

const wordings: Record<OneOf<typeof missing>, Missing> = {
  [missing.profile]: { text: 'Need_Edit_Txt', detail: 'Need_Edit_Txt2', go: 'Go_Edit' },
  [missing.phone]: { text: 'Need_Verify_Txt', go: 'Go_Phone_Verify' },
  [missing.talent]: { text: 'Need_Talent_Review', go: 'Go_Talent_Review' },
};

/** Tells a user what the account still lacks, and offers to go and get it. */
@Component({
  selector: 'app-permi-popup',
  imports: [MessageBox, TranslatePipe],
  template: `
    <app-message-box
      cancel="CANCEL"
      [confirm]="wording.go"
      (confirmed)="popup.answer({ permipage: true })"
      (cancelled)="popup.close()"
    >
      <h2>{{ wording.text | translate }}</h2>
      @if (wording.detail; as detail) {
        <p>({{ detail | translate }})</p>
      }
    </app-message-box>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermiPopupComponent {
  protected readonly popup = injectPopup('permission');
  protected readonly wording = wordings[this.popup.inputs.permi_flg];
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { PopupInputs } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { MessageBox } from '../message-box/message-box';

type Missing = { text: TextKey; detail?: TextKey; go: TextKey };

const missing: Record<PopupInputs<'permission'>['permi_flg'], Missing> = {
  1: { text: 'Need_Edit_Txt', detail: 'Need_Edit_Txt2', go: 'Go_Edit' },
  2: { text: 'Need_Verify_Txt', go: 'Go_Phone_Verify' },
  3: { text: 'Need_Talent_Review', go: 'Go_Talent_Review' },
};

/** Tells a user what the account still lacks, and offers to go and get it. */
@Component({
  selector: 'app-permi-popup',
  imports: [MessageBox, TranslatePipe],
  template: `
    <app-message-box
      cancel="CANCEL"
      [confirm]="missing.go"
      (confirmed)="popup.answer({ permipage: true })"
      (cancelled)="popup.close()"
    >
      <h2>{{ missing.text | translate }}</h2>
      @if (missing.detail; as detail) {
        <p>({{ detail | translate }})</p>
      }
    </app-message-box>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermiPopupComponent {
  protected readonly popup = injectPopup('permission');
  protected readonly missing = missing[this.popup.inputs.permi_flg];
}

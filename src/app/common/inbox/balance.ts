import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';

/** How many star pieces a person has, and the way to something about them. A tap on the number opens more where there is more. */
@Component({
  selector: 'app-balance',
  imports: [IonButton, TranslatePipe],
  template: `
    <button type="button" [disabled]="!opens()" (click)="open.emit()">
      <img class="coloured" alt="" width="36" height="36" [src]="ass.sp_icon" />
      <span>
        <small>{{ 'My_Star_Point' | translate }}</small>
        <b>{{ spamt() }}&nbsp;SP</b>
      </span>
    </button>
    <ion-button fill="outline" [disabled]="busy()" (click)="pressed.emit()">{{ action() | translate }}</ion-button>
  `,
  styleUrl: './balance.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Balance {
  protected readonly ass = AppAssets;
  protected readonly spamt = inject(DatahelperProvider).getMySPstring;

  readonly opens = input(false, { transform: booleanAttribute });
  readonly open = output();
  /** What the button says. */
  readonly action = input.required<TextKey>();
  readonly busy = input(false, { transform: booleanAttribute });
  readonly pressed = output();
}

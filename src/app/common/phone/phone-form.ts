import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { phoneVerified } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonButton } from '@ionic/angular/ion-button';
import { Analytics } from '../analytics/analytics';
import type { EventName } from '../analytics/events';
import { PhoneCheck } from './phone-check';
import { PhoneCode } from './phone-code';
import { PhoneNumber } from './phone-number';

/** The phone check as a form: a number, then the code that came by SMS. */
@Component({
  selector: 'app-phone-form',
  imports: [IonButton, PhoneCode, PhoneNumber, TranslatePipe],
  template: `
    <h2>{{ 'New_Phone_Check' | translate }}</h2>
    <app-phone-number [check]="check" />
    @if (check.step() === 'number') {
      <ion-button expand="block" size="large" [disabled]="!check.phone.valid()" (click)="ask(check.reqPhoneCode())">
        {{ 'VERIFY_REQUEST' | translate }}
      </ion-button>
    } @else {
      <app-phone-code [check]="check" (verify)="verifyPhone()" (newCode)="ask(check.requestHelp())" (newNumber)="check.requestHelp2()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-3);
    }

    h2 {
      margin: var(--z-space-3) 0 var(--z-space-1);
      font-size: var(--z-type-xl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneForm {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  protected readonly check = new PhoneCheck();

  /** The number is the person's own: the dial code and the digits, without "+". */
  readonly verified = output<string>();

  protected async ask(asking: Promise<boolean>) {
    if (await asking) this.report('verify_try_phone_num');
  }

  protected async verifyPhone() {
    if (!(await this.check.verifyPhone())) return;
    this.datahelperProvider.setPhoneFlg(phoneVerified);
    this.report('verified_phone_num');
    this.verified.emit(this.check.number().slice(1));
  }

  /** Reports leave the house, so they carry the last four digits only. */
  private report(event: EventName) {
    const phone = this.check.number().replace(/\d(?=\d{4})/g, '*');
    this.analytics.count(event, { phone });
  }
}

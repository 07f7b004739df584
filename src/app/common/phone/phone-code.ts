import { ChangeDetectionStrategy, Component, computed, effect, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonButton } from '@ionic/angular/ion-button';
import { TextField } from '../forms/text-field';
import type { PhoneCheck } from './phone-check';

/** The code that came by SMS, the time that is left for it, and what helps when none comes. */
@Component({
  selector: 'app-phone-code',
  imports: [IonButton, TextField, TranslatePipe],
  templateUrl: './phone-code.html',
  styleUrl: './phone-code.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneCode {
  private readonly codeField = viewChild<TextField>('code');

  readonly check = input.required<PhoneCheck>();
  readonly verify = output();
  readonly newCode = output();
  readonly newNumber = output();
  protected readonly ready = computed(() => this.check().code.valid() && this.check().step() === 'code');

  constructor() {
    // The message arrives while the person waits at the field for its code.
    effect(() => {
      if (this.check().step() === 'code') void this.codeField()?.focus();
    });
  }
}

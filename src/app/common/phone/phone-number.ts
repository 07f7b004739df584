import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { dialCodes } from '../forms/countries';
import { TapField } from '../forms/tap-field';
import { TextField } from '../forms/text-field';
import type { PhoneCheck } from './phone-check';

/** The number that is checked, with its country. It stands fast once it is on its way. */
@Component({
  selector: 'app-phone-number',
  imports: [TapField, TextField, TranslatePipe],
  template: `
    @let fixed = locked() || check().step() !== 'number';
    <div>
      <app-tap-field label="Country_Code" [text]="'+' + check().select_code()" [locked]="fixed" (opened)="chooseCountry()" />
      <app-text-field #number label="VERIFY_PHONE" kind="digits" autocomplete="tel-national" [max]="15" [field]="check().phone" [locked]="fixed" />
    </div>
    <p>{{ 'VERIFY_PHONE_HINT' | translate }}<br />{{ 'phone_num_only' | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-3);
    }

    div {
      display: flex;
      flex-wrap: wrap;
      gap: var(--z-space-2);
    }

    app-tap-field {
      flex: 0 1 7.5em;
    }

    app-text-field {
      flex: 1 1 9em;
    }

    p {
      margin: 0;
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneNumber {
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);

  private readonly field = viewChild.required<TextField>('number');

  readonly check = input.required<PhoneCheck>();
  readonly locked = input(false, { transform: booleanAttribute });

  focus() {
    return this.field().focus();
  }

  protected async chooseCountry() {
    const { country: chosen } = this.check();
    const { locale_ui } = this.param;
    const answer = await this.utilHelper.openPopup('choice', { title: 'Country_Code', options: dialCodes(locale_ui()), chosen: chosen() });
    if (answer) this.check().choose(answer.value);
  }
}

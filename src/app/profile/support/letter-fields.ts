import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MediaField } from '@app/common/media/media-field';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { type Letter, longest } from './letter';

/** Where a letter to the team is written. */
@Component({
  selector: 'app-letter-fields',
  imports: [IonTextarea, MediaField, TranslatePipe],
  template: `
    <ion-textarea
      mode="md"
      fill="outline"
      labelPlacement="floating"
      autoGrow
      autocapitalize="sentences"
      [rows]="4"
      [maxlength]="longest"
      [counter]="true"
      [counterFormatter]="length"
      [label]="hint() | translate"
      [readonly]="locked()"
      [value]="letter().text()"
      (ionInput)="letter().text.set($event.detail.value ?? '')"
    />
    <app-media-field [limit]="1" [(photos)]="letter().photos" [locked]="locked()" />
  `,
  styleUrl: '../../common/forms/fields.scss',
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LetterFields {
  readonly letter = input.required<Letter>();
  readonly hint = input.required<TextKey>();
  readonly locked = input(false, { transform: booleanAttribute });
  protected readonly longest = longest;
  protected readonly length = (now: number, most: number) => `${now}\u00a0/\u00a0${most}`;
}

import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { lookTitles } from '@app/core/static/looks';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Field } from './field';

/** The look tags that people chose for themselves, in their order; a tap on any leads to the choice. */
@Component({
  selector: 'app-look-field',
  imports: [TranslatePipe],
  template: `
    @for (look of looks(); track look) {
      <button type="button" class="chip chosen" (click)="choose()">{{ look | translate }}</button>
    } @empty {
      <button type="button" class="chip" (click)="choose()">{{ 'Visual_Set' | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--z-space-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LookField {
  private readonly utilHelper = inject(UtilHelper);

  /** Takes the tags' numbers, joined by ",". */
  readonly field = input.required<Field>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly looks = computed(() =>
    this.field().valid() ? this.field().value().split(',').map((idx) => lookTitles[Number(idx)]).filter(Boolean) : [],
  );

  async choose() {
    if (this.locked()) return;
    const { value, valid } = this.field();
    const answer = await this.utilHelper.openPopup('lookTags', { visuals: valid() ? value() : '' });
    if (answer) value.set(answer.choice);
  }
}

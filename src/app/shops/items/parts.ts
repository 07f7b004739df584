import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';

export type Part = 'about' | 'reviews' | 'questions';

/** The way between the parts of an item's page, with how many reviews and questions there are. */
@Component({
  selector: 'app-item-parts',
  imports: [TranslatePipe],
  template: `
    <button type="button" [attr.aria-current]="shown() === 'about'" (click)="go.emit('about')">{{ about() | translate }}</button>
    <button type="button" [attr.aria-current]="shown() === 'reviews'" (click)="go.emit('reviews')">
      {{ 'Shop_Review' | translate }}&nbsp;({{ reviews() || 0 }})
    </button>
    <button type="button" [attr.aria-current]="shown() === 'questions'" (click)="go.emit('questions')">
      {{ 'Shop_QnA' | translate }}&nbsp;({{ questions() || 0 }})
    </button>
  `,
  styleUrl: '../../common/ui/segments.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemParts {
  readonly shown = input.required<Part>();
  readonly about = input.required<TextKey>();
  readonly reviews = input<number>();
  readonly questions = input<number>();
  readonly go = output<Part>();
}

import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, Injector, input, model } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';

/** The parts of a page of which one is shown, by their names: `<app-segments [names]="['Hot', 'New']" [(chosen)]="segment" />`. */
@Component({
  selector: 'app-segments',
  imports: [TranslatePipe],
  template: `
    @for (name of names(); track name) {
      <button type="button" role="tab" [attr.aria-selected]="name === chosen()" (click)="choose(name)">
        {{ name | translate }}
      </button>
    }
  `,
  styleUrl: './segments.scss',
  host: { role: 'tablist' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Segments<T extends TextKey> {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly injector = inject(Injector);
  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly names = input.required<readonly T[]>();
  readonly chosen = model.required<T>();

  protected choose(name: T) {
    if (name === this.chosen()) return;
    this.utilHelper.btnFeedback();
    this.chosen.set(name);
    // The rows of a list come after the list, and the browser moves the page on with them.
    afterNextRender(() => requestAnimationFrame(() => this.begin()), { injector: this.injector });
  }

  /** What it shows now begins at its top, also below a bar that has stopped at the upper edge of a page. */
  private async begin() {
    const shown = (this.bar.closest('ion-header') ?? this.bar).nextElementSibling;
    if (shown?.matches('ion-content')) return (shown as HTMLIonContentElement).scrollToTop();
    if (!shown || getComputedStyle(this.bar).position !== 'sticky') return;
    const hidden = this.bar.getBoundingClientRect().bottom - shown.getBoundingClientRect().top;
    if (hidden > 0) (await this.bar.closest('ion-content')?.getScrollElement())?.scrollBy(0, -hidden);
  }
}

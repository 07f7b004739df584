import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { WrittenIn } from '@app/core/language/written-in';
import type { Pictures } from '@app/core/pictures';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Avatar } from '../ui/avatar';
import { Picture } from '../ui/picture';

/**
 * Whose profile this is: a face in its own light, the name, and below it what the page says and offers. Something small
 * after the name, such as a flag, has the attribute `beside`.
 */
@Component({
  selector: 'app-profile-head',
  imports: [Avatar, Picture, WrittenIn],
  template: `
    @if (face(); as face) {
      <app-picture class="light" aria-hidden="true" [src]="face" />
    }
    <button type="button" [attr.aria-label]="name()" [disabled]="!face()" (click)="photoView()">
      <app-avatar [src]="pictures().imageX?.[0]" [name]="name()" />
    </button>
    <h1 [attr.lang]="name() | writtenIn">{{ name() }} <ng-content select="[beside]" /></h1>
    <ng-content />
  `,
  styleUrl: './profile-head.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileHead {
  readonly name = input.required<string>();
  readonly pictures = input.required<Pictures>();
  private readonly utilHelper = inject(UtilHelper);
  protected readonly face = computed(() => this.pictures().image?.[0]);

  protected photoView() {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.pictures().imageX ?? [] });
  }
}

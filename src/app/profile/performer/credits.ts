import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { traits } from '@app/common/people/traits';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { User } from '@app/core/user';

/** Who a performer is, in the manner of a film's credits. Owners get to where they can say what is missing. */
@Component({
  selector: 'app-credits',
  imports: [NgTemplateOutlet, TranslatePipe, WrittenIn],
  template: `
    <dl>
      <dt>{{ 'Age' | translate }}/{{ 'Sex' | translate }}</dt>
      <dd>
        @if (user().complete) {
          {{ told().age | translate }}/{{ told().sex | translate }}
        }
      </dd>
      <dt>{{ 'User_Category' | translate }}</dt>
      <dd>
        @for (talent of told().talents; track talent; let last = $last) {
          {{ talent | translate }}{{ last ? '' : ', ' }}
        } @empty {
          <ng-container [ngTemplateOutlet]="missing" />
        }
      </dd>
      <dt>{{ (mine() ? 'User_Tag' : 'Tags') | translate }}</dt>
      <dd>
        @for (tag of told().tags; track $index) {
          <span class="tag" [attr.lang]="tag | writtenIn">#{{ tag }}</span>
        } @empty {
          <ng-container [ngTemplateOutlet]="missing" />
        }
      </dd>
    </dl>
    <ng-template #missing>
      @if (!user().complete) {
        <!-- It may still come. -->
      } @else if (mine()) {
        <button type="button" (click)="fill.emit()">{{ 'Non_Input' | translate }}</button>
      } @else {
        {{ 'Non_Input' | translate }}
      }
    </ng-template>
  `,
  styles: `
    :host {
      width: 100%;
    }

    dl {
      display: grid;
      grid-template-columns: minmax(min-content, 1fr) 1.4fr;
      gap: var(--z-space-1) var(--z-space-4);
      margin: 0;
      font-size: var(--z-type-s);
      text-align: start;
    }

    dt {
      color: var(--z-text-soft);
      text-align: end;
      overflow-wrap: break-word;
    }

    dd {
      margin: 0;
    }

    .tag {
      display: inline-block;
      margin-inline-end: var(--z-space-2);
      color: var(--z-accent);
    }

    button {
      color: var(--z-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Credits {
  readonly user = input.required<User>();
  readonly mine = input(false);
  readonly fill = output();
  protected readonly told = computed(() => traits(this.user()));
}

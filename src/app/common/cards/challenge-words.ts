import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import type { ChallengeOfEntries } from '@app/core/param/records/challenges';
import { LinkedText } from '../ui/linked-text';
import { When } from '../ui/when';

/** What a challenge asks for, how many take part, and when it begins or ends. */
@Component({
  selector: 'app-challenge-words',
  imports: [LinkedText, TranslatePipe, When],
  template: `
    @let clg = challenge();
    <p>
      @if (opensLater()) {
        <span>{{ 'Challenge_Ready' | translate }}</span>
        <span>{{ param.seoulDate(clg.startdate | when: 'due3') }}</span>
      } @else {
        <span>{{ clg.cnt || 0 }}{{ count() | translate }}&nbsp;</span>
        @if (clg.enddate) {
          <span>~&nbsp;{{ param.seoulDate(clg.enddate | when: 'due3') }}</span>
        }
      }
    </p>
    <h2>{{ param.inLanguage(clg.title, clg.title_en) }}</h2>
    <app-linked-text [text]="param.inLanguage(clg.content, clg.content_en)" />
    <app-linked-text class="bright" [text]="param.inLanguage(clg.content2, clg.content2_en)" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-3);
    }

    h2,
    p {
      margin: 0;
    }

    p {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
    }

    .bright {
      color: var(--z-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChallengeWords {
  protected readonly param = inject(ParamProvider);
  readonly challenge = input.required<ChallengeOfEntries>();
  protected readonly opensLater = computed(() => (this.challenge().sdaymin ?? 0) > 0);
  protected readonly count = computed(() => ((this.challenge().ddaymin ?? 0) < 0 ? 'Challenge_End_Count' : 'Challenge_Count'));
}

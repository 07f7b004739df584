import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { ChallengeWords } from '@app/common/entries/challenge-words';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { ChallengeOfEntries } from '@app/core/param/records/challenges';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp } from 'ionicons/icons';

/** What the challenge asks for, at hand while an entry is written. A tap puts it away again. */
@Component({
  selector: 'app-challenge-brief',
  imports: [ChallengeWords, IonIcon, TranslatePipe],
  template: `
    <button type="button" class="row" [attr.aria-expanded]="info_ui()" (click)="viewInfo()">
      {{ 'Clg_Info' | translate }}
      <ion-icon aria-hidden="true" [name]="info_ui() ? 'chevron-up' : 'chevron-down'" />
    </button>
    @if (info_ui()) {
      <app-challenge-words [challenge]="challenge()" (click)="viewInfo()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      z-index: 1;
      display: block;
    }

    .row {
      display: flex;
      gap: var(--z-space-2);
      align-items: center;
      justify-content: center;
      width: 100%;
      min-height: var(--z-touch);
      color: var(--z-accent);
      font-size: var(--z-type-s);
      font-weight: var(--z-medium);
    }

    app-challenge-words {
      position: absolute;
      inset: 100% var(--z-space-4) auto;
      max-height: 60vh;
      padding: var(--z-space-4);
      overflow: auto;
      background: var(--z-surface);
      border-radius: var(--z-radius-l);
      box-shadow: var(--z-shadow-high);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChallengeBrief {
  readonly challenge = input.required<ChallengeOfEntries>();
  protected readonly info_ui = signal(false);

  constructor() {
    addIcons({ chevronDown, chevronUp });
  }

  protected viewInfo() {
    this.info_ui.update((open) => !open);
  }
}

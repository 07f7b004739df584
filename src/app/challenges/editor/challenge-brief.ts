import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ChallengeWords } from '@app/common/cards/challenge-words';
import { challengeDetails } from '@app/common/records/challenges';
import { busyWhile } from '@app/core/api/calls';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { ChallengeDetails } from '@app/core/challenge';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { ChallengeOfEntries } from '@app/core/param/records/challenges';
import { DatahelperProvider } from '@app/core/session/datahelper';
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
      <app-challenge-words [challenge]="told()" (click)="viewInfo()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      z-index: 10;
      display: block;
      margin-bottom: calc(-1 * var(--z-space-3));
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
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  readonly challenge = input.required<ChallengeOfEntries>();
  protected readonly info_ui = signal(false);
  private readonly details = signal<ChallengeDetails>({});
  protected readonly told = computed(() => ({ ...this.challenge(), ...this.details() }));

  constructor() {
    addIcons({ chevronDown, chevronUp });
  }

  protected viewInfo() {
    this.info_ui.update((open) => !open);
    if (this.info_ui() && !this.told().content) void busyWhile(this.load());
  }

  /** Lists of challenges don't say what they ask for. */
  private async load() {
    const { idx } = this.challenge();
    this.details.set(challengeDetails(await this.httpSendProvider.send_challenge_info(this.datahelperProvider.getMyAcctId(), idx)));
  }
}

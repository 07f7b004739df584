import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';

const tips = ['Pick_Tooltip_1', 'Pick_Tooltip_2', 'Pick_Tooltip_3', 'Pick_Tooltip_4'] as const;
/** When it comes, and how long it stays. */
const [arrival, stay] = [1600, 5500];

/** Invites whoever comes from a banner or a list to pick. Whatever they touch ends it. */
@Component({
  selector: 'app-pick-tip',
  imports: [TranslatePipe],
  template: `
    @if (shown()) {
      <p role="status" animate.leave="gone">{{ tip | translate }}</p>
    }
  `,
  styles: `
    p {
      position: relative;
      padding: var(--z-space-3) var(--z-space-4);
      margin: 0 0 var(--z-space-3);
      font-size: var(--z-type-s);
      font-weight: var(--z-medium);
      color: var(--z-stage);
      text-align: center;
      background: var(--z-on-stage);
      border-radius: var(--z-radius-m);
      animation: come 0.5s;

      &::after {
        position: absolute;
        bottom: -5px;
        left: 50%;
        width: 12px;
        height: 12px;
        content: '';
        background: inherit;
        rotate: 45deg;
        translate: -50% 0;
      }
    }

    .gone {
      animation: come 0.5s reverse;
    }

    @keyframes come {
      from {
        opacity: 0;
      }
    }
  `,
  host: { '(document:pointerdown)': 'shown.set(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickTip {
  protected readonly tip = tips[Math.floor(Math.random() * tips.length)];
  protected readonly shown = signal(false);

  constructor() {
    const [param, timers] = [inject(ParamProvider), new Timers()];
    if (!param.pick_tooltip_ui) return;
    // Coming back doesn't bring it again.
    param.pick_tooltip_ui = false;
    timers.after(arrival, () => this.shown.set(true));
    timers.after(arrival + stay, () => this.shown.set(false));
  }
}

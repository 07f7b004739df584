import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Timers } from '@app/common/page/timers';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { openPopups } from '@app/core/ui/closing';

const tips = ['Pick_Tooltip_1', 'Pick_Tooltip_2', 'Pick_Tooltip_3', 'Pick_Tooltip_4'] as const;
/** When it comes, how long it stays, and how often it looks whether something lies above the page. */
const [arrival, stay, again] = [1600, 5500, 500];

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
    const begin = () => {
      if (openPopups().length) return timers.after(again, begin);
      this.shown.set(true);
      return timers.after(stay, () => this.shown.set(false));
    };
    timers.after(arrival, begin);
  }
}

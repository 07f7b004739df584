import { click as clickSound } from '@app/device/click-sound';
import { tick as hapticTick } from '@app/device/haptics';
import { AppEnvironment } from '@env';
import { systems } from '../static/systems';

/** What a button answers to a touch. Only iOS ticks, under the finger; elsewhere both are a click sound. */
export const [tick, click] = [1, 2] as const;

export class TouchFeedback {
  private click_sound = true;

  tick() {
    hapticTick().catch(() => undefined);
  }

  button(kind: number) {
    const ios = AppEnvironment.platform === systems.ios;
    if (ios && kind === tick) this.tick();
    else if (!ios || kind === click) this.click();
  }

  private click() {
    if (!this.click_sound) return;
    this.click_sound = false;
    setTimeout(() => (this.click_sound = true), 240);
    clickSound().catch(() => undefined);
  }
}

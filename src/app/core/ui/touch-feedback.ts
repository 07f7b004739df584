import { click } from '@app/device/click-sound';
import { tick } from '@app/device/haptics';
import { AppEnvironment } from '@env';
import { systems } from '../static/systems';

/** What a button answers to a touch: a tick under the finger on iOS, a click sound elsewhere. */
export class TouchFeedback {
  private click_sound = true;

  tick() {
    tick().catch(() => undefined);
  }

  button(kind: number) {
    const ios = AppEnvironment.platform === systems.ios;
    if (ios && kind === 1) this.tick();
    else if (!ios || kind === 2) this.click();
  }

  private click() {
    if (!this.click_sound) return;
    this.click_sound = false;
    setTimeout(() => (this.click_sound = true), 240);
    click().catch(() => undefined);
  }
}

type System = { name: 'android' | 'ios'; version: string };

/**
 * The phone that a development build plays in a browser, as `phone` in its console and in journeys. The address chooses
 * the system: `?phone=ios-17`. What the app asks of it stands in `asked`.
 */
export class PlayedPhone extends EventTarget {
  /** For example "tick", "badge 3", "exit". */
  readonly asked: string[] = [];
  system = chosenSystem();
  language?: string;
  /** What the person does not allow. */
  readonly refuses = new Set<'photos' | 'push'>();
  /** Anything else of the app, by its name in `shell/root/console.ts`: `(await phone.app('utilHelper')).openPopup('birthDate', {})`. */
  app?: (service: string) => Promise<unknown>;

  constructor() {
    super();
    if (this.system) imitate(this.system.name);
  }

  pause() {
    document.dispatchEvent(new Event('pause'));
  }

  /** Comes back; the app believes that it was away for so many seconds more. */
  resume(secondsAway = 0) {
    const { now } = Date;
    Date.now = () => now() + secondsAway * 1000;
    document.dispatchEvent(new Event('resume'));
    Date.now = now;
  }

  /** Presses the back button. */
  back() {
    document.dispatchEvent(new Event('backbutton'));
  }

  /** A push message arrives while the app is open. */
  push(message: Record<string, unknown>) {
    this.dispatchEvent(new CustomEvent('push', { detail: message }));
  }

  /** The person taps the system's notification of a message. */
  tap(message: Record<string, unknown>) {
    this.push({ ...message, tap: 'background' });
  }

  /** The person opens one of the app's links elsewhere. */
  open(link: string) {
    this.dispatchEvent(new CustomEvent('link', { detail: link }));
  }

  keyboard(shown: boolean) {
    window.dispatchEvent(new Event(shown ? 'keyboardWillShow' : 'keyboardDidHide'));
  }
}

function chosenSystem(): System | undefined {
  const [, name, version] = /^(android|ios)-([\d.]+)$/.exec(new URLSearchParams(location.search).get('phone') ?? '') ?? [];
  return name ? { name: name as System['name'], version } : undefined;
}

/** Ionic recognises its platform once, and keeps what it finds here. */
function imitate(system: System['name']) {
  const platforms = [system, 'mobile', 'mobileweb'];
  Object.assign(window, { Ionic: { platforms } });
  document.documentElement.classList.add(...platforms.map((platform) => `plt-${platform}`));
}

declare global {
  interface Window {
    phone?: PlayedPhone;
  }
}

/** The same one for all that runs in the page. */
export const phone = (window.phone ??= new PlayedPhone());

import { AppEnvironment } from '@env';

export type EventParameters = Record<string, string | number | boolean | null | undefined>;

/** Counts an event. A local build only notes it. */
export async function logEvent(name: string, params: EventParameters) {
  if (!AppEnvironment.production) return void window.phone?.asked.push(`event ${name}`);
  const { FirebaseAnalytics } = await import('@capacitor-firebase/analytics');
  await FirebaseAnalytics.logEvent({ name, params });
}

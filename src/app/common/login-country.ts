import { busyWhile, inBackground } from '@app/core/api/calls';
import type { HttpSendProvider } from '@app/core/api/http-send';
import type { DatahelperProvider } from '@app/core/session/datahelper';

/** Learns, once in a run, which country the back end sees this device in. Nobody waits for it. */
export function learnCountry(httpSendProvider: HttpSendProvider, session: DatahelperProvider) {
  if (session.get_login_countrycd()) return;
  const answer = inBackground(() => httpSendProvider.send_get_countrycd());
  void busyWhile(answer.then(({ country, countrycd }) => session.set_login_countrycd(country || countrycd || '')));
}

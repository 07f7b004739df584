import type { FirebaseApp } from 'firebase/app';
import { getDatabase, goOffline, goOnline, onDisconnect, onValue, ref, serverTimestamp, set } from 'firebase/database';
import { Observable } from 'rxjs';
import type { HostedPresence } from '../hosted';

export const openPresence = (app: FirebaseApp): HostedPresence => {
  const database = getDatabase(app);
  return {
    online: (uid, fields) =>
      new Observable<number>((observer) => {
        const record = ref(database, `status/${uid}`);
        const now = serverTimestamp();

        const enter = async () => {
          await onDisconnect(record).set({ state: 'offline', last_changed: now });
          if (!observer.closed) await set(record, { state: 'online', last_changed: now, ...fields });
        };

        goOnline(database);
        const told = [
          onValue(ref(database, '.info/serverTimeOffset'), (ahead) => observer.next(ahead.val())),
          onValue(ref(database, '.info/connected'), (connected) => {
            if (connected.val() !== false) enter().catch((error) => console.warn('presence not written', error));
          }),
        ];
        return () => {
          told.forEach((stop) => stop());
          // Ends this person's time online: the database writes what it was told to on the loss of the connection.
          goOffline(database);
        };
      }),
  };
};

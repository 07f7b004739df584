import { type Observable, repeat, retry } from 'rxjs';
import { webSocket } from 'rxjs/webSocket';
import { session } from '../signed-in';

type Answer = { id: number; docs?: unknown; code?: string; now?: number };

let connection: ReturnType<typeof webSocket<Answer>> | undefined;
let count = 0;

/** Keeps asking for something on the one live connection, also after the connection was lost. */
export const live = (asked: object): Observable<Answer> => {
  connection ??= webSocket(`${location.origin.replace('http', 'ws')}/service/hosted/live`);
  const id = ++count;
  const again = { delay: 1000 };
  return connection
    .multiplex(
      () => ({ id, session: session(), ...asked }),
      () => ({ id, stop: true }),
      (answer) => answer.id === id,
    )
    .pipe(retry(again), repeat(again));
};

import { recall, remember } from '@app/device/memory';
import type { Person } from './hosted';

/** Who is signed in on this device, and in a browser what proves it to the local service. */
type SignedIn = { person: Person; session?: string };

const key = 'hosted.signed-in';

/** At once, as this device remembers it. Nobody is signed in with a record that is damaged. */
export const signedIn = () => {
  const known = recall<Partial<SignedIn>>(key);
  return known?.person?.uid ? (known as SignedIn) : undefined;
};

export const keepSignedIn = (known?: SignedIn) => remember(key, known);

/** Calls when another tab has signed somebody out or in; it may have emptied everything, too. */
export const onSignedInElsewhere = (changed: () => void) =>
  addEventListener('storage', (change) => [key, null].includes(change.key) && changed());

/** What proves the sender of a command. A deployment's back end doesn't ask for it. */
export const session = () => signedIn()?.session;

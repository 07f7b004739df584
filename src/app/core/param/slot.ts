/** A function that a page registers for others to call. */
export type Slot<A> = (argument: A) => unknown;

/** Calls a slot at once. An empty slot or one that fails is never the caller's trouble. */
export function callSlot<A>(slot: Slot<A> | undefined, argument: A, complaint: string) {
  try {
    if (!slot) throw new Error('nothing registered');
    slot(argument);
  } catch (error) {
    console.debug(complaint, error);
  }
}

/** A dead spot may end without the phone having noticed one. */
const longest = 16_000;

/** Pauses before another try: longer and longer, as something may be gone for good, and over as soon as the network comes back. */
export const pauseFor = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      removeEventListener('online', end);
      resolve();
    };
    const timer = setTimeout(end, Math.min(milliseconds, longest));
    addEventListener('online', end);
  });

/** Asks for a picture until it comes, or until nobody waits for it any more. */
export const comes = async (address: string, isAwaited: () => boolean) => {
  for (let pause = 2000; isAwaited(); pause *= 2) {
    const picture = new Image();
    picture.src = address;
    const isThere = await picture.decode().then(() => true, () => false);
    if (isThere) return isAwaited();
    await pauseFor(pause);
  }
  return false;
};

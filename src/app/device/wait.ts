export const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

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

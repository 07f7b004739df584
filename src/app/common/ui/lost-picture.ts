import { pauseFor } from '@app/device/wait';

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

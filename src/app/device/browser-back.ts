type Step = Event & { navigationType: 'push' | 'reload' | 'replace' | 'traverse' };

/**
 * Asks whether a press of a browser's back or forward button was used up; the page then stays. A browser that lets no
 * page have a say, or whose person has touched nothing yet, doesn't ask.
 */
export const onBrowserBack = (usedUp: () => boolean) => {
  const { navigation } = window as { navigation?: EventTarget };
  navigation?.addEventListener('navigate', (step) => {
    if ((step as Step).navigationType === 'traverse' && step.cancelable && usedUp()) step.preventDefault();
  });
};

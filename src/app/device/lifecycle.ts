import { onPhone } from './platform';

/*
 * A phone reports leaving and coming back as "pause" and "resume" of the document. In a browser the person leaves by
 * hiding the page.
 */
const follow = (event: 'pause' | 'resume', visibility: DocumentVisibilityState, handler: () => void) => {
  document.addEventListener(event, handler);
  if (onPhone()) return;
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === visibility) handler();
  });
};

export const onPause = (handler: () => void) => follow('pause', 'hidden', handler);
export const onResume = (handler: () => void) => follow('resume', 'visible', handler);

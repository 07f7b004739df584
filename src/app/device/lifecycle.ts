import { signal } from '@angular/core';
import { onPhone } from './platform';

/*
 * A phone reports leaving and coming back as "pause" and "resume" of the document. In a browser the person leaves by
 * hiding the page.
 */
const follow = (event: 'pause' | 'resume', visibility: DocumentVisibilityState, handler: () => void) => {
  const hidden = () => !onPhone() && document.visibilityState === visibility && handler();
  document.addEventListener(event, handler);
  document.addEventListener('visibilitychange', hidden);
  return () => {
    document.removeEventListener(event, handler);
    document.removeEventListener('visibilitychange', hidden);
  };
};

/** Both answer how to stop following. */
export const onPause = (handler: () => void) => follow('pause', 'hidden', handler);
export const onResume = (handler: () => void) => follow('resume', 'visible', handler);

const isSeen = () => document.visibilityState !== 'hidden';
/** An app in a pocket, or in a tab behind others, shows nobody anything. */
export const inSight = signal(isSeen());
document.addEventListener('visibilitychange', () => inSight.set(isSeen()));

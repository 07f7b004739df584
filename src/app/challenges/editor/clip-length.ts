/** Some phones read nothing of a video that isn't in the page. */
const patience = 3000;

/** How long a video of the device lasts, in whole seconds; 0 when that can't be read. */
export const secondsOf = (address: string) =>
  new Promise<number>((resolve) => {
    const video = document.createElement('video');
    const end = () => {
      resolve(Number.isFinite(video.duration) ? Math.floor(video.duration) : 0);
      video.removeAttribute('src');
    };
    video.onloadedmetadata = end;
    video.onerror = end;
    setTimeout(end, patience);
    video.preload = 'metadata';
    video.src = address;
    video.load();
  });

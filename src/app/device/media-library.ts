import { onIphone, onPhone } from './platform';

/** Something was chosen, but can't be opened. */
export class Unreadable extends Error {}

/** The longest sides that a photo may have, in pixels. */
export type Box = { width: number; height: number };

const camera = () => import('@capacitor/camera');

/** Whether photos and videos may be read. Since Android 11 the system's own picker needs no permission. */
export async function libraryAllowed() {
  if (!onPhone()) return !window.phone?.refuses.has('photos');
  if (onIphone()) {
    const { Camera } = await camera();
    return ['granted', 'limited'].includes((await Camera.checkPermissions()).photos);
  }
  const { Filesystem } = await import('@capacitor/filesystem');
  return (await Filesystem.checkPermissions()).publicStorage === 'granted';
}

export async function askForLibrary() {
  window.phone?.asked.push('photos');
  if (!onPhone()) return;
  if (onIphone()) {
    const { Camera } = await camera();
    await Camera.requestPermissions({ permissions: ['photos'] });
    return;
  }
  const { Filesystem } = await import('@capacitor/filesystem');
  await Filesystem.requestPermissions();
}

/** One photo of the library, upright and scaled down to fit the box, as a JPEG data URL. Fails when none is chosen. */
export async function pickPhoto(box: Box) {
  const photo = await (onPhone() ? choose('Photo') : chooseFile('image/*'));
  try {
    return await fit(typeof photo === 'string' ? await read(photo) : photo, box);
  } catch (cause) {
    throw new Unreadable('a chosen photo', { cause });
  }
}

/** The address under which the app plays and reads one video of the library. Fails when none is chosen. */
export async function pickVideo() {
  return onPhone() ? choose('Video') : URL.createObjectURL(await chooseFile('video/*'));
}

export async function read(address: string) {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`status ${response.status}`);
  return response.blob();
}

async function choose(kind: 'Photo' | 'Video') {
  const { Camera, MediaTypeSelection } = await camera();
  const { results } = await Camera.chooseFromGallery({ mediaType: MediaTypeSelection[kind], quality: 100 });
  const address = results[0]?.webPath;
  if (!address) throw new Error('nothing chosen');
  return address;
}

function chooseFile(accept: string) {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, hidden: true });
  document.body.append(input);
  const choice = new Promise<File>((resolve, reject) => {
    input.onchange = () => (input.files?.[0] ? resolve(input.files[0]) : reject(new Error('nothing chosen')));
    input.oncancel = () => reject(new Error('nothing chosen'));
    // Unlike a click, the first says so when the browser refuses to open it.
    (input.showPicker ?? input.click).call(input);
  });
  return choice.finally(() => input.remove());
}

/** A photo of any kind, upright and scaled down to fit the box, as a JPEG data URL. */
export async function fit(photo: Blob, box: Box) {
  const picture = new Image();
  picture.src = URL.createObjectURL(photo);
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src));
  const scale = Math.min(1, box.width / picture.width, box.height / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const paper = canvas.getContext('2d')!;
  paper.fillStyle = 'white';
  paper.fillRect(0, 0, canvas.width, canvas.height);
  paper.imageSmoothingQuality = 'high';
  paper.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 1);
}

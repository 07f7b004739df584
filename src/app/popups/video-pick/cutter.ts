import { clipFormat } from '@app/device/video-editor';
import {
  BlobSource, BufferTarget, canEncodeVideo, CanvasSink, Conversion, EncodedPacketSink, Input, MATROSKA, MP4,
  Mp4OutputFormat, Output, QTFF, Quality, WEBM,
} from 'mediabunny';
import type { Area } from '../frame/area';
import type { Trim } from './trim';

/** The longer side of a clip, in pixels: what its bit rate can fill. */
const longest = 1280;
const quality = new Quality({ bitrate: clipFormat.bitrate });

/** Whether this browser can write the clips. */
export const canCut = () => canEncodeVideo('avc', { width: 720, height: longest, quality });

const open = (video: Blob) => new Input({ source: new BlobSource(video), formats: [MP4, QTFF, WEBM, MATROSKA] });

/** Draws stills of the whole video side by side. */
export async function drawStills(video: Blob, duration: number, strip: HTMLCanvasElement) {
  const input = open(video);
  const track = await input.getPrimaryVideoTrack();
  if (!track) return;
  const paper = strip.getContext('2d')!;
  const count = Math.ceil(strip.width / strip.height);
  const side = strip.width / count;
  // Key pictures near the wanted times: the others cost decoding all that lies before them.
  const packets = new EncodedPacketSink(track);
  const times = await Promise.all(
    Array.from({ length: count }, async (_, k) => (await packets.getKeyPacket(((k + 0.5) * duration) / count))?.timestamp ?? 0),
  );
  const stills = new CanvasSink(track, { width: Math.ceil(side), height: strip.height, fit: 'cover', poolSize: 1 });
  let left = 0;
  for await (const still of stills.canvasesAtTimestamps(times)) {
    if (still) paper.drawImage(still.canvas, left, 0);
    left += side;
  }
}

export type Cut = Trim & { area: Area };

/** Writes a part of a video as a file of its own. Fails when this browser can't read the video or write the clip. */
export async function cut(video: Blob, { start, end, area }: Cut, left: AbortSignal, done: (share: number) => void) {
  const input = open(video);
  const target = new BufferTarget();
  const shrunk = Math.min(1, longest / Math.max(area.width, area.height));
  const conversion = await Conversion.init({
    input,
    output: new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target }),
    tracks: 'primary',
    trim: { start, end },
    video: {
      codec: 'avc',
      quality,
      crop: whole(area),
      width: Math.round(area.width * shrunk),
      height: Math.round(area.height * shrunk),
      fit: 'fill',
    },
    showWarnings: false,
  });
  if (conversion.discardedTracks.some(({ track }) => track.isVideoTrack())) throw new Error('This video cannot be cut here');
  conversion.onProgress = done;
  left.addEventListener('abort', () => void conversion.cancel());
  await conversion.execute();
  return new Blob([target.buffer!], { type: clipFormat.type });
}

/** Encoders want whole pixels. */
const whole = ({ left, top, width, height }: Area) => ({
  left: Math.round(left),
  top: Math.round(top),
  width: Math.round(width),
  height: Math.round(height),
});

import { clipFormat } from '@app/device/video-editor';
import {
  BlobSource, BufferTarget, canEncodeVideo, Conversion, EncodedPacketSink, Input, MATROSKA, MP4,
  Mp4OutputFormat, Output, QTFF, Quality, VideoSampleSink, WEBM,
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
  let left = 0;
  for await (const still of new VideoSampleSink(track).samplesAtTimestamps(times)) {
    if (still) {
      const scale = Math.max(side / still.displayWidth, strip.height / still.displayHeight);
      const [width, height] = [still.displayWidth * scale, still.displayHeight * scale];
      paper.save();
      paper.beginPath();
      paper.rect(left, 0, side, strip.height);
      paper.clip();
      still.draw(paper, left + (side - width) / 2, (strip.height - height) / 2, width, height);
      paper.restore();
      still.close();
    }
    left += side;
  }
}

type Cut = Trim & { area: Area };

/** Writes a part of a video as a file of its own. Fails when this browser can't read the video or write the clip. */
export async function cut(video: Blob, { start, end, area }: Cut, left: AbortSignal, done: (share: number) => void) {
  const input = open(video);
  const target = new BufferTarget();
  const shrunk = Math.min(1, longest / Math.max(area.width, area.height));
  const [width, height] = [even(area.width * shrunk), even(area.height * shrunk)];
  const paper = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  const conversion = await Conversion.init({
    input,
    output: new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target }),
    tracks: 'primary',
    trim: { start, end },
    video: {
      codec: 'avc',
      quality,
      processedWidth: width,
      processedHeight: height,
      // Each frame is drawn whole, so that the area falls on the paper: an iPhone can't draw a part of one.
      process: (frame) => {
        const [left, top] = [-area.left * shrunk, -area.top * shrunk];
        frame.draw(paper, left, top, frame.displayWidth * shrunk, frame.displayHeight * shrunk);
        return paper.canvas;
      },
    },
    showWarnings: false,
  });
  if (conversion.discardedTracks.some(({ track }) => track.isVideoTrack())) throw new Error('This video cannot be cut here');
  conversion.onProgress = done;
  left.addEventListener('abort', () => void conversion.cancel());
  await conversion.execute();
  return new Blob([target.buffer!], { type: clipFormat.type });
}

/** Encoders want an even number of pixels. */
const even = (pixels: number) => 2 * Math.round(pixels / 2);

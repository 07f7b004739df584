import { hasPlugin } from './platform';

/** What a clip may be. */
export type ClipRules = {
  /** Seconds. */
  shortest: number;
  longest: number;
  /** The frames on offer, width by height. */
  frames: readonly Frame[];
};
export type Frame = `${number}:${number}`;

/** How an edited clip is written, whoever edits it. */
export const clipFormat = { type: 'video/mp4', codec: 'h264', quality: 0.7, bitrate: 1_400_000 };

/** A phone's editor kit: it covers the screen until the person has finished or turned back. */
interface VideoEditorKit {
  edit(options: {
    /** Its address in the web view, as the library gave it. */
    video: string;
    trim: { required: true; minimum: number; maximum: number };
    crop: { required: true; free: false; ratios: readonly Frame[] };
    tools: readonly string[];
    export: typeof clipFormat;
  }): Promise<{ path?: string }>;
}

const plugin = 'VideoEditor';

/** Whether this phone brings an editor kit. Everywhere else the app cuts videos itself. */
export const hasVideoEditor = () => hasPlugin(plugin);

/** Edits a video in the phone's kit. Answers where the clip plays, or nothing when the person turned back. */
export async function editVideo(video: string, { shortest, longest, frames }: ClipRules) {
  const { Capacitor, registerPlugin } = await import('@capacitor/core');
  const { path } = await registerPlugin<VideoEditorKit>(plugin).edit({
    video,
    trim: { required: true, minimum: shortest, maximum: longest },
    crop: { required: true, free: false, ratios: frames },
    tools: ['trim', 'transform', 'filter', 'text'],
    export: clipFormat,
  });
  return path && Capacitor.convertFileSrc(path);
}

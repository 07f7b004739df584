import type { OneOf } from '../../one-of';
import type { Callback } from './from';

const nobody = () => undefined;

/** What photos are cropped to: a square of 900 or 1100 pixels, or 10:14. */
export const crops = { square: 0, largeSquare: 1, portrait: 2 } as const;
/** How long a clip may be. */
export const clipLengths = { aMinute: 1, threeMinutes: 2, mission: 3, fiveMinutes: 4 } as const;
/** Which frames it may have. */
export const clipFrames = { all: 1, tall: 2, square: 3 } as const;

export interface PickedPhoto {
  /** The address of the picked photo. */
  data: string;
  enterflag: OneOf<typeof crops>;
  /** Handed back unchanged. */
  slot: number;
  /** Gets one JPEG data URL. The picker waits for it before it closes. */
  callback: Callback<{ img_data: string[]; slot: number }>;
}
export const noPhoto: PickedPhoto = { data: '', enterflag: crops.square, slot: 0, callback: nobody };

export interface PickedVideo {
  /** The address of the picked video. */
  data: string;
  trimflg: OneOf<typeof clipLengths>;
  cropflg: OneOf<typeof clipFrames>;
  /** Gets the address under which the edited video plays. The picker waits for it before it closes. */
  callback: Callback<{ v_data: string }>;
}
export const noVideo: PickedVideo = { data: '', trimflg: clipLengths.aMinute, cropflg: clipFrames.all, callback: nobody };

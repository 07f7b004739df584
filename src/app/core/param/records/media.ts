import type { Callback } from './from';

const nobody = () => undefined;

export interface PickedPhoto {
  /** The address of the picked photo. */
  data: string;
  /** The crop: 0 square, 1 a larger square, 2 portrait 10:14. */
  enterflag: number;
  /** Handed back unchanged. */
  slot: number;
  /** Gets one JPEG data URL. The picker waits for it before it closes. */
  callback: Callback<{ img_data: string[]; slot: number }>;
}
export const noPhoto: PickedPhoto = { data: '', enterflag: 0, slot: 0, callback: nobody };

export interface PickedVideo {
  /** The address of the picked video. */
  data: string;
  /** The clip's length in seconds: 1 is 5 to 60, 2 is 5 to 180, 3 is 10 to 180, 4 is 1 to 300. */
  trimflg: number;
  /** The frames on offer: 1 is 3:5, 3:4, 1:1 and 4:3; 2 is 1:2 and 3:5; 3 is 1:1 only. */
  cropflg: number;
  /** Gets the address under which the edited video plays. The picker waits for it before it closes. */
  callback: Callback<{ v_data: string }>;
}
export const noVideo: PickedVideo = { data: '', trimflg: 1, cropflg: 1, callback: nobody };

/** The live video that home shows while `active` is 1. */
export interface LiveVideo {
  active?: number;
  url?: string;
  title?: string;
  title_en?: string;
}

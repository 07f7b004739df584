/** What a record shows, as addresses. */
export type Pictures = {
  /** Small pictures; of a video, a still. */
  image?: string[];
  /** Large pictures, or the video. */
  imageX?: string[];
};

export const photos = 1;
export const video = 2;

export type Media = Pictures & { type?: typeof photos | typeof video };

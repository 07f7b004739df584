export type Size = { width: number; height: number };
export type Point = { x: number; y: number };

/** The part of a photo or video that a frame shows, in the media's own pixels. It may reach past the edges. */
export type Area = Size & { left: number; top: number };

/** The closest look, as a multiple of the largest area; and the widest one. */
const closest = 10;
const widest = 0.25;

/** The largest area with this ratio of width to height, from the middle of the media. */
export const largest = (media: Size, ratio: number): Area => {
  const width = Math.min(media.width, media.height * ratio);
  const height = width / ratio;
  return { width, height, left: (media.width - width) / 2, top: (media.height - height) / 2 };
};

/** The area after the media was pushed, by shares of the frame. */
export const moved = (area: Area, by: Point): Area => ({
  ...area,
  left: area.left - by.x * area.width,
  top: area.top - by.y * area.height,
});

/** The area after the media grew by a factor. The point `at`, in shares of the frame, stays where it is. */
export const zoomed = (area: Area, media: Size, factor: number, at: Point = { x: 0.5, y: 0.5 }): Area => {
  const full = largest(media, area.width / area.height).width;
  const width = Math.min(Math.max(area.width / factor, full / closest), full / widest);
  const height = (width * area.height) / area.width;
  return {
    width,
    height,
    left: area.left + at.x * (area.width - width),
    top: area.top + at.y * (area.height - height),
  };
};

/** The nearest area that shows nothing but the media. */
export const within = (area: Area, media: Size): Area => {
  const ratio = area.width / area.height;
  const { width, height } = area.width > largest(media, ratio).width ? largest(media, ratio) : area;
  return {
    width,
    height,
    left: Math.min(Math.max(area.left, 0), media.width - width),
    top: Math.min(Math.max(area.top, 0), media.height - height),
  };
};

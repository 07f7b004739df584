export const wait = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The time that is left after a frame has been drawn. */
export const rest = () => new Promise<void>((go) => requestAnimationFrame(() => setTimeout(go)));

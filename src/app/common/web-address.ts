/** The address of a web page that someone wrote down; nothing when it leads elsewhere. What is encoded in it already stays. */
export const webAddress = (text: string): string | undefined => {
  try {
    const { protocol, href } = new URL(text.trim());
    return ['http:', 'https:'].includes(protocol) ? href : undefined;
  } catch {
    return undefined;
  }
};

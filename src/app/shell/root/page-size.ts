/** An iPhone enlarges the page around a field with small letters, and leaves it so. By hand people can still enlarge it. */
export const keepPageSize = () => {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
};

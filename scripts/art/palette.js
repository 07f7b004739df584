/** The theme's colours, as the drawings use them. */
export const palette = {
  ink: '#1c1730',
  gray: '#8d87a0',
  soft: '#e6e3ef',
  white: '#ffffff',
  accent: '#5b3df5',
  lilac: '#a897ff',
  love: '#d6244f',
  pink: '#ff6b8a',
  gold: '#ffb829',
  stage: '#14101f',
};

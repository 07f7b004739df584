const typed = 'input, textarea';

/** Marks the app while somebody moves in it by keys. Others know what they have touched, and need no line around it. */
export const markKeys = () => {
  const { classList } = document.documentElement;
  const byKeys = ({ key, target }: KeyboardEvent) => key === 'Tab' || !(target instanceof Element && target.matches(typed));
  addEventListener('keydown', (event) => byKeys(event) && classList.add('by-keys'), { capture: true });
  addEventListener('pointerdown', () => classList.remove('by-keys'), { capture: true });
};

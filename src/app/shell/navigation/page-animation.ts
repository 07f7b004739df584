import { type Animation, createAnimation } from '@ionic/core/components';

type Pages = { enteringEl: HTMLElement; leavingEl?: HTMLElement; direction?: 'forward' | 'back' };

const aside = 'translateX(99%)';
const inPlace = 'translateX(0)';

/** A page slides in from the right over the one before, and out again when a person goes back. */
export const pageAnimation = (_: HTMLElement, { enteringEl, leavingEl, direction }: Pages): Animation => {
  const entering = createAnimation()
    .addElement(pageOf(enteringEl))
    .fill('both')
    .beforeRemoveClass('ion-page-invisible');
  const whole = createAnimation().duration(360).easing('cubic-bezier(0.32, 0.72, 0, 1)').addAnimation(entering);

  if (!leavingEl || direction !== 'back') {
    entering.fromTo('transform', aside, inPlace);
    return leavingEl ? whole.addAnimation(createAnimation().addElement(pageOf(leavingEl))) : whole;
  }
  const left = pageOf(leavingEl);
  const leaving = createAnimation().addElement(left).fill('both').fromTo('transform', inPlace, aside);
  leaving.onFinish((finished) => finished && left.style.setProperty('display', 'none'));
  return whole.addAnimation(leaving);
};

const pageOf = (view: HTMLElement): HTMLElement =>
  view.classList.contains('ion-page')
    ? view
    : (view.querySelector<HTMLElement>(':scope > .ion-page, :scope > ion-nav, :scope > ion-tabs') ?? view);

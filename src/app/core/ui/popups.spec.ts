import { Component, type Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PopoverController } from '@ionic/angular/popover-controller';
import { alerts } from './popup-kinds';
import { dismissible, Popup, PopupOpener, POPUPS } from './popups';

@Component({ selector: 'app-question', template: '' })
class Question {}

/** Stands in for the framework: the popups on screen, by what their components are given. */
const shown: Popup<'login'>[] = [];
let leave: () => void;
let movesIn: Promise<unknown> | undefined;
const create = async ({ injector }: { injector: Injector }) =>
  Object.assign(document.createElement('div'), {
    present: () => (shown.push(injector.get<Popup<'login'>>(Popup)), movesIn),
    onWillDismiss: () => new Promise<void>((resolve) => (leave = resolve)),
    onDidDismiss: () => new Promise<void>(() => undefined),
    dismiss: () => leave(),
  });

const opener = (load = async () => Question) => {
  shown.length = 0;
  TestBed.configureTestingModule({
    providers: [
      { provide: PopoverController, useValue: { create } },
      { provide: POPUPS, useValue: { login: { load, look: dismissible }, alert: { load, look: dismissible } } },
    ],
  });
  return TestBed.inject(PopupOpener);
};
const soon = () => new Promise((resolve) => setTimeout(resolve));

it('asks once for a double tap, and again after the answer', async () => {
  const popups = opener();
  const [first, second] = [popups.openPopup('login', {}), popups.openPopup('login', {})];
  expect(await second).toBeUndefined();
  await soon();
  shown[0].answer({ loginpage: true });
  expect(await first).toEqual({ loginpage: true });

  const third = popups.openPopup('login', {});
  await soon();
  leave();
  expect(await third).toBeUndefined();
  expect(shown).toHaveLength(2);
});

it('leaves nobody waiting for a popup that can not be shown, and says so', async () => {
  vi.spyOn(console, 'error').mockReturnValue(undefined);
  const fails = vi.fn();
  const popups = opener(() => Promise.reject(new Error('offline')));
  expect(await popups.openPopup('login', {}, undefined, fails)).toBeUndefined();
  expect(await popups.openPopup('login', {}, undefined, fails)).toBeUndefined();
  expect(fails).toHaveBeenCalledTimes(2);
});

it('does not follow a person who has gone on while it was loading, or is still on the way', async () => {
  const popups = opener();
  const router = TestBed.inject(Router);
  let arrive = () => undefined as void;
  const arrived = new Promise<void>((resolve) => (arrive = resolve));
  router.resetConfig([
    { path: 'near', component: Question },
    { path: 'far', loadComponent: () => arrived.then(() => Question) },
  ]);
  const asked = popups.openPopup('login', {});
  await router.navigateByUrl('/near');
  expect(await asked).toBeUndefined();

  const leaving = router.navigateByUrl('/far');
  const askedAgain = popups.openPopup('login', {});
  await soon();
  arrive();
  await leaving;
  expect(await askedAgain).toBeUndefined();
  expect(shown).toEqual([]);
});

it('goes with its page, also while it moves in', async () => {
  let arrive = () => undefined as void;
  movesIn = new Promise<void>((resolve) => (arrive = resolve));
  const popups = opener();
  const asked = popups.openPopup('login', {});
  await soon();
  void TestBed.inject(Router).navigateByUrl('/');
  await soon();
  arrive();
  expect(await asked).toBeUndefined();
});

it('comes after an alert that nobody has read yet', async () => {
  const popups = opener();
  const alert = popups.openPopup('alert', { alert_flag: alerts.deletedAccount });
  const asked = popups.openPopup('login', {});
  await soon();
  expect(shown).toHaveLength(1);
  leave();
  await alert;
  await soon();
  expect(shown).toHaveLength(2);
  leave();
  await asked;
});

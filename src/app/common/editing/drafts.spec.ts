import { createEnvironmentInjector, EnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Settings } from '@app/device/settings';
import { settingsOn } from '@app/device/settings.testing';
import { Field } from '../forms/field';
import { Drafts } from './drafts';

const settings = settingsOn();

/** The app, just started, for whoever is signed in on it. */
const start = (acctid = 1) => {
  TestBed.resetTestingModule();
  const session = { acctid, getMyAcctId: () => session.acctid };
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: settings }, { provide: DatahelperProvider, useValue: session }] });
  const drafts = TestBed.inject(Drafts);
  const open = (title = '', exists = false) => {
    const injector = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const make = () => ({ title: new Field(undefined, title), words: signal(''), photos: signal<string[]>([]) });
    const form = drafts.open('notice', make, { injector, exists });
    return { form, close: () => (TestBed.tick(), injector.destroy()) };
  };
  return { session, drafts, open };
};

it('keeps what a person has touched until it is sent, on top of what is there by then', async () => {
  const { session, drafts, open } = start();
  const { form, close } = open('Old title');
  form.words.set('Begun');
  form.photos.set(['data:image/jpeg;x', 'https://media/one.jpg']);
  close();
  const again = open('New title');
  expect([again.form.title.value(), again.form.words(), again.form.photos().length]).toEqual(['New title', 'Begun', 2]);
  again.close();

  session.acctid = 2;
  expect(open().form.words()).toBe('');
  session.acctid = 1;
  const restarted = start();
  const { form: rest } = restarted.open();
  expect([rest.words(), rest.photos()]).toEqual(['Begun', []]);
  TestBed.tick();
  const touched = restarted.drafts.touched('notice');
  expect(touched).toBe(drafts.touched('notice'));
  restarted.drafts.forget('notice');
  // The first run of the app still lives in another tab.
  expect(await drafts.isSent('notice')).toBe(true);
  expect(start().open().form.words()).toBe('');
  drafts.forget('notice');
});

it('leaves what another tab has written since then, however often it is given up here', async () => {
  const here = start();
  const { form, close } = here.open();
  form.words.set('Here');
  close();
  vi.setSystemTime(Date.now() + 1000);
  const there = start().open();
  there.form.words.set('There');
  there.close();
  for (let times = 0; times < 2; times++) {
    here.drafts.forget('notice');
    await new Promise((go) => setTimeout(go));
  }
  expect(start().open().form.words()).toBe('There');
  settings.keep('draft 1 notice', undefined);
});

it.each([
  ['gives way to what has been changed elsewhere since then, field by field', true, [], 'New title'],
  ['stays when that may be what was sent from here before', true, ['title'], 'Begun title'],
  ['stays when something new begins with other words by now', false, [], 'Begun title'],
])('%s, also after a restart', (_, exists, sent, title) => {
  const { drafts, open } = start();
  const { form, close } = open('Old title', exists);
  for (const name of sent) drafts.risked('notice').add(name);
  form.title.value.set('Begun title');
  form.words.set('Begun');
  close();
  for (const { form, close } of [open('New title', exists), start().open('New title', exists)]) {
    expect([form.title.value(), form.words()]).toEqual([title, 'Begun']);
    close();
  }
  settings.keep('draft 1 notice', undefined);
});

it('gives way to what was changed elsewhere after it had been sent without an answer', () => {
  const { drafts, open } = start();
  const { form, close } = open('Old title', true);
  form.title.value.set('Sent title');
  close();
  drafts.risked('notice').add('title');
  open('Old title', true).close();
  expect(open('New title', true).form.title.value()).toBe('New title');
  settings.keep('draft 1 notice', undefined);
});

it('forgets why a field was refused', () => {
  const { drafts, open } = start();
  const { form, close } = open('Old title');
  form.title.value.set('Taken title');
  form.title.refuse('NICKNAME_DUPL_ERR');
  TestBed.tick();
  form.title.value.set('Old title');
  close();
  expect([open('Old title').form.title.valid(), drafts.isBegun('notice')]).toEqual([true, false]);
});

it('stands on the phone again for whoever has signed out and comes back', async () => {
  const { open } = start();
  const { form, close } = open();
  form.words.set('Begun');
  close();
  await settings.remove('draft 1 notice');
  open().close();
  expect(start().open().form.words()).toBe('Begun');
  await settings.remove('draft 1 notice');
});

it('ends what is sent though the phone is full', async () => {
  const { drafts, open } = start();
  const { form, close } = open();
  form.words.set('Sent');
  close();
  vi.spyOn(settings, 'set').mockResolvedValueOnce(false);
  drafts.forget('notice');
  await vi.waitFor(() => expect(start().open().form.words()).toBe(''));
});

it('finds what an older app has kept', () => {
  settings.keep('draft 1 notice', { words: 'Begun long ago' });
  expect(start().open().form.words()).toBe('Begun long ago');
});

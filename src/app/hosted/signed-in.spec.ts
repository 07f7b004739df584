import { TestBed } from '@angular/core/testing';
import { Hosted, type Person } from './hosted';

const key = 'hosted.signed-in';
const mina = { uid: 'mina', emailVerified: false } as Person;
const signedIn = (person: Partial<Person>) => JSON.stringify({ session: `session of ${person.uid}`, person });

/** Starts the app, and notes who it hears is signed in. `renewed` is what the back end knows of whoever was here last time. */
const heard = (renewed: () => Promise<unknown>) => {
  vi.stubGlobal('fetch', async () => ({ ok: true, json: async () => ({ person: await renewed() }) }));
  const people: string[] = [];
  TestBed.inject(Hosted).person$.subscribe((person) => people.push(person ? person.uid + (person.emailVerified ? ' ✓' : '') : 'nobody'));
  return people;
};

const elsewhere = (text: string) => {
  localStorage.setItem(key, text);
  window.dispatchEvent(new StorageEvent('storage', { key }));
};

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  localStorage.clear();
});

describe('whoever was here last time is let in at once', () => {
  it.each<[string, () => Promise<unknown>, string[]]>([
    ['and stays', async () => mina, []],
    ['also without a network', () => Promise.reject(new Error('offline')), []],
    ['also when an answer says nothing', async () => undefined, []],
    ['and leaves when their sign-in was ended elsewhere', async () => null, ['nobody']],
    ['and has proven their address meanwhile', async () => ({ ...mina, emailVerified: true }), ['mina ✓']],
  ])('%s', async (_, renewed, later) => {
    localStorage.setItem(key, signedIn(mina));
    const people = heard(renewed);
    expect(people).toEqual(['mina']);
    await vi.waitFor(() => expect(people.slice(1)).toEqual(later));
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(people.slice(1)).toEqual(later);
    expect(localStorage.getItem(key) === null).toBe(later[0] === 'nobody');
  });

  it('and somebody who signs in before the back end has answered stays too', async () => {
    localStorage.setItem(key, signedIn(mina));
    let answer!: (person: unknown) => void;
    const people = heard(() => new Promise((resolve) => (answer = resolve)));
    await vi.waitFor(() => expect(answer).toBeDefined());
    elsewhere(signedIn({ uid: 'juno' }));
    answer(null);
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(people).toEqual(['mina', 'juno']);
  });
});

it.each(['{"session":"a", "per', '{}', '7'])('nobody is signed in where the record of it is damaged: %s', async (damaged) => {
  localStorage.setItem(key, damaged);
  const people = heard(async () => mina);
  await vi.waitFor(() => expect(people).toEqual(['nobody']));
});

it('nor in a browser that stores nothing', async () => {
  vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new Error('denied');
  });
  const people = heard(async () => mina);
  await vi.waitFor(() => expect(people).toEqual(['nobody']));
});

it('follows another tab in which somebody signs out or in', async () => {
  localStorage.setItem(key, signedIn(mina));
  const people = heard(async () => mina);
  await vi.waitFor(() => expect(people).toEqual(['mina']));
  await new Promise((resolve) => setTimeout(resolve, 20));
  ['null', signedIn({ uid: 'juno' }), signedIn({ uid: 'juno' })].forEach(elsewhere);
  expect(people).toEqual(['mina', 'nobody', 'juno']);
});

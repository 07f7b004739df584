import { LocalAuth } from './auth';

const key = 'hosted.signed-in';
const signedIn = (uid: string) => JSON.stringify({ session: `session of ${uid}`, person: { uid } });

/** Who is signed in, as the app hears of it on a phone without network, or with an answer that got lost. */
const heard = async (answer: () => Promise<unknown> = () => Promise.reject(new Error('offline'))) => {
  vi.stubGlobal('fetch', answer);
  const people: (string | undefined)[] = [];
  (await LocalAuth.open()).person$.subscribe((person) => people.push(person?.uid));
  return people;
};

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  localStorage.clear();
});

it.each(['{"session":"a", "per', '{}', '7'])('begins with nobody where the record of the sign-in is damaged: %s', async (damaged) => {
  localStorage.setItem(key, damaged);
  expect(await heard()).toEqual([undefined]);
});

it('begins with nobody in a browser that stores nothing', async () => {
  vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new Error('denied');
  });
  expect(await heard()).toEqual([undefined]);
});

it('signs nobody out because an answer says nothing', async () => {
  localStorage.setItem(key, signedIn('mina'));
  expect(await heard(async () => ({ ok: true, json: async () => ({}) }))).toEqual(['mina']);
  expect(localStorage.getItem(key)).toBe(signedIn('mina'));
});

it('follows another tab in which somebody signs out or in', async () => {
  localStorage.setItem(key, signedIn('mina'));
  const people = await heard();
  const elsewhere = (text: string) => {
    localStorage.setItem(key, text);
    window.dispatchEvent(new StorageEvent('storage', { key }));
  };
  ['null', signedIn('juno'), signedIn('juno')].forEach(elsewhere);
  expect(people).toEqual(['mina', undefined, 'juno']);
});

import { TestBed } from '@angular/core/testing';
import { Settings, openSettings } from './settings';
import { type Driver, IndexedDbDriver, LocalStorageDriver } from './settings-drivers';
import { GuardedDriver } from './vault';

describe('Settings', () => {
  it('gives back what was stored, also after a restart', async () => {
    const before = TestBed.inject(Settings);
    const values = { text: '가수', none: 0, off: false, list: [1, '2'], record: { visitlist: [7], date: 1 } };
    for (const [key, value] of Object.entries(values)) await before.set(key, value);
    await before.set('photoURL', 'a');
    await before.set('photoURL', undefined);

    TestBed.resetTestingModule();
    const after = TestBed.inject(Settings);
    for (const [key, value] of Object.entries(values)) expect(await after.get(key)).toEqual(value);
    expect(await after.get('photoURL')).toBeNull();
  });

  const broken: Driver = {
    open: () => Promise.reject(new Error('refused')),
    set: () => Promise.reject(new Error('refused')),
    remove: () => Promise.reject(new Error('refused')),
  };

  it.each([new IndexedDbDriver(), new LocalStorageDriver()])('sets damaged settings aside (%#)', async (driver) => {
    await driver.open('zelvoria');
    await driver.set('lang', '"ko');

    const fresh = await openSettings([broken, driver]);
    expect([fresh.damaged, fresh.texts.size]).toEqual([true, 0]);
    await fresh.driver?.set('lang', '"en"');

    const next = await openSettings([driver]);
    expect([next.damaged, next.texts.get('lang')]).toEqual([false, '"en"']);
    expect(await driver.open('zelvoria')).toContainEqual(['lang', '"ko']);
  });

  it('gives a driver up that never answers', async () => {
    vi.useFakeTimers();
    const driver = new LocalStorageDriver();
    const opening = openSettings([{ ...broken, open: () => new Promise(() => undefined) }, driver]);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect((await opening).driver).toBe(driver);
  });

  it('keeps who a person is in the phone’s vault, also what an older version had left in the open', async () => {
    const settings = new LocalStorageDriver();
    const secrets = new Map([['email', '"someone before"']]);
    const vault = {
      keys: async () => [...secrets.keys()],
      getItem: async (key: string) => secrets.get(key) ?? null,
      setItem: async (key: string, text: string) => secrets.set(key, text),
      removeItem: async (key: string) => secrets.delete(key),
    };
    const guarded = new GuardedDriver(settings, async () => ({ vault }));
    localStorage.clear();
    expect(await guarded.open('phone')).toEqual([]);

    await settings.set('email', '"mina@a.kr"');
    await settings.set('lang', '"ko"');
    for (let starts = 0; starts < 2; starts++) {
      expect(await guarded.open('phone')).toEqual([['lang', '"ko"'], ['email', '"mina@a.kr"']]);
    }
    expect([...secrets.keys(), ...(await settings.open('phone')).map(([key]) => key)]).toEqual(['email', 'lang']);

    const broken = new GuardedDriver(settings, () => Promise.reject(new Error('no keystore')));
    expect(await broken.open('phone')).toEqual([['lang', '"ko"']]);
  });

  it('knows what it could not write or remove until the app ends', async () => {
    const settings = TestBed.inject(Settings);
    expect(await settings.set('gift 1', 40)).toBe(true);
    const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => { throw new Error('full'); });
    expect(await settings.set('gift 1', 50)).toBe(false);
    expect([await settings.look('gift'), await settings.get('gift 1')]).toEqual([[['gift 1', 50]], 50]);
    // A try whose ending found no room must not be forgotten with it.
    TestBed.resetTestingModule();
    expect(await TestBed.inject(Settings).get('gift 1')).toBe(40);
    put.mockRestore();
    await settings.set('gift 2', 60);
    const remove = vi.spyOn(IDBObjectStore.prototype, 'delete').mockImplementation(() => { throw new Error('broken'); });
    await settings.remove('gift 2');
    expect(await settings.look('gift')).toEqual([['gift 1', 50]]);
    remove.mockRestore();
    await settings.clear('gift');
  });

  it('works without any driver', async () => {
    expect(await openSettings([broken])).toEqual({ texts: new Map(), damaged: false });
  });
});

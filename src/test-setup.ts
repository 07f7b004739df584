import 'fake-indexeddb/auto';

// The tests' browser has no screen, and so neither a mouse nor pictures.
window.matchMedia ??= (media) => ({ media, matches: false }) as MediaQueryList;
HTMLImageElement.prototype.decode ??= async () => undefined;

// A busy machine is no fault of the app.
vi.setConfig({ testTimeout: 30_000 });

// The settings' store works on with `setImmediate` while a test stops the clock; else what it was doing never ends.
// What began before that can still be ended; else it goes on through all later tests.
vi.setConfig({ fakeTimers: { toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'], shouldClearNativeTimers: true } });

// A clock that one test stopped would stand still for the next.
afterEach(() => {
  vi.useRealTimers();
});

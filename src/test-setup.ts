import 'fake-indexeddb/auto';

// A busy machine is no fault of the app.
vi.setConfig({ testTimeout: 30_000 });

// Files share what they run in: a clock that one stopped would stand still for the next.
afterEach(() => {
  vi.useRealTimers();
});

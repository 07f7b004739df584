type Dispatcher = { dispatch: (request: object, handler: unknown) => boolean };

/*
 * Each request has a connection of its own: now and then the emulator closes a used one at the moment of the next request,
 * which a browser would send again.
 */
const dispatcher = Reflect.get(globalThis, Symbol.for('undici.globalDispatcher.1')) as Dispatcher;
const dispatch = dispatcher.dispatch.bind(dispatcher);
dispatcher.dispatch = (request, handler) => dispatch({ ...request, reset: true }, handler);

/** A project that only the emulators know. */
export const AppEnvironment = {
  firebase: {
    projectId: 'demo-zelvoria',
    apiKey: 'none',
    emulators: {
      auth: `http://${process.env['FIREBASE_AUTH_EMULATOR_HOST']}`,
      documents: `http://${process.env['FIRESTORE_EMULATOR_HOST']}`,
    },
  },
};

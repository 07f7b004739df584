import { announced } from './events/campaign';
import { done, type Topic } from './topic';

/** What the version check switches on, and how many star pieces are given; in the order in which it answers them. */
export const switches = { checkIn: 1, checkInReward: 10, reviewReward: 50, launchPopup: 1 };

/** The version check and the switches that come with it. */
export const start: Topic = {
  tables: '',
  commands: ({ db, now }) => ({
    send_version_check: () => ({
      ...done,
      ver_code: 23,
      ver_number: '1.0.0',
      ui: [0, ...Object.values(switches)],
      livevideo: {},
      instantmission: announced(db, now()),
    }),
    send_get_countrycd: (_, { country }) => ({ country, countrycd: country }),
  }),
};

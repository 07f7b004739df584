import { done, type Topic } from './topic';

/** The version check and the switches that come with it. */
export const start: Topic = {
  tables: '',
  commands: () => ({
    send_version_check: () => ({
      ...done,
      ver_code: 23,
      ver_number: '1.0.0',
      ui: [0, 1, 10, 50, 1],
      livevideo: {},
      instantmission: {},
    }),
    send_get_countrycd: () => ({ country: 'KR', countrycd: 'KR' }),
  }),
};

import { phone } from './played-phone';
import { settings } from './settings';

/** Everything comes from the local service, which also serves this page. */
const service = `${globalThis.location?.origin ?? ''}/service`;

export const AppEnvironment = settings({
  production: false,
  log: true,
  tester: '',
  servername: 'live',
  firebase: {
    apiKey: '',
    authDomain: '',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
    databaseURL: '',
  },
  google_web_client_id: '',
  cdn_url: service,
  media_url: `${service}/media`,
  site_url: `${service}/site`,
  payment: { merchant: 'local', kakaopay_lessons: 'local-lessons', kakaopay: 'local' },
  postcode_url: `${service}/postcode`,
  link_url: `${service}/links`,
  translate_url: `${service}/translate?key=`,
  translate_key: 'local',
  map_url: `${service}/map`,
  map_key: 'local',
  parcel_url: `${service}/parcels`,
  parcel_key: 'local',
  support_mail: 'help@zelvoria.example',
  operator: 'Zelvoria\nhelp@zelvoria.example',
  appstore_id: '',
  ...(phone.system?.name === 'ios' && { platform: 2 }),
});

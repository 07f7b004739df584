import { version } from '../../package.json';

/** Set by the build: 1 for Android (and browsers), 2 for iOS. */
declare const BUILD_PLATFORM: 1 | 2 | undefined;

/** What a deployment decides. */
type Deployment = {
  production: boolean;
  /** Console lines reach the device's log. */
  log: boolean;
  /** A developer's handle in developer builds. */
  tester: string;
  servername: string;
  /** The hosted back end's project. */
  firebase: {
    apiKey: string;
    authDomain: string;
    projectId: string;
    storageBucket: string;
    messagingSenderId: string;
    appId: string;
    measurementId: string;
    databaseURL: string;
    /** Where Google's emulators of the sign-in and of the talk documents listen, when they stand in for the project. */
    emulators?: { auth: string; documents: string };
  };
  google_web_client_id: string;
  /** Where `env.json` lies, without a slash at the end. */
  cdn_url: string;
  /** Where the media host's files are read, without a slash at the end. */
  media_url: string;
  /** The public web site, without a slash at the end: the terms of use and the privacy policy. */
  site_url: string;
  /** The merchant's code at the payment gateway, and its KakaoPay channels for lessons and for everything else. */
  payment: { merchant: string; kakaopay_lessons: string; kakaopay: string };
  /** The page with the search for Korean addresses. It leads to "postcode://…" with the address that was chosen. */
  postcode_url: string;
  /** Makes short links into the app. */
  link_url: string;
  translate_url: string;
  translate_key: string;
  /** Draws maps of places. */
  map_url: string;
  map_key: string;
  /** Knows where parcels are, without a slash at the end. */
  parcel_url: string;
  parcel_key: string;
  /** Where people write when nothing else helps. */
  support_mail: string;
  /** Who runs the service, as the law wants it told: name, address, registration. */
  operator: string;
  appstore_id: string;
};

/** The media host's folders and the sizes that are read from each: small, middle (videos) and large. */
const folders = {
  profile_usr: ['profile-usr', ['s', 'l']],
  profile_biz: ['profile-biz', ['s', 'l']],
  profile_usrx: ['profile-usrx', ['s', 'm', 'l']],
  audition: ['audition', ['s', 'l']],
  highlight: ['highlight', ['s', 'm', 'l']],
  notice: ['notice', ['s', 'l']],
  post: ['post', ['s', 'm', 'l']],
  clgpost: ['clgpost', ['s', 'm', 'l']],
  mission: ['mission', ['s', 'm', 'l']],
  curation: ['curation', ['s', 'l']],
  chat: ['chats', ['s', 'l']],
  banner: ['banner', ['s', 'l']],
  challenge: ['challenge', ['s', 'm', 'l']],
  allnotice: ['allnotice', ['l']],
  shop_main: ['shop-main', ['s', 'l']],
  shop_sub: ['shop-sub', ['m', 'l']],
  sponsor: ['sponsor', ['s', 'm', 'l']],
  magazine: ['magazine', ['s', 'm', 'l']],
} as const;

type Folders = typeof folders;
type Prefix = { [F in keyof Folders]: `url_${F}_${Folders[F][1][number]}` }[keyof Folders];

/** Everything that is fixed when the app is built. */
type AppSettings = Deployment & {
  version: number;
  platform: 1 | 2;
  canonicalUrl: string;
} & Record<Prefix, string>;

export const settings = (deployment: Deployment): AppSettings => ({
  version: parseInt(version),
  platform: typeof BUILD_PLATFORM === 'undefined' ? 1 : BUILD_PLATFORM,
  canonicalUrl: 'zelvoria://',
  ...deployment,
  ...(Object.fromEntries(
    Object.entries(folders).flatMap(([field, [folder, sizes]]) =>
      sizes.map((size) => [`url_${field}_${size}`, `${deployment.media_url}/${folder}/${size}/`]),
    ),
  ) as Record<Prefix, string>),
});

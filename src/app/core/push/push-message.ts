/** What a push message can be about. */
export type PushType =
  | 'chat'
  | 'postbox'
  | 'audition'
  | 'profilebiz'
  | 'profileusr'
  | 'post'
  | 'clgpost'
  | 'challenge'
  | 'shop'
  | 'cashshop'
  | 'magazine'
  | 'election';

/** A push message, as the back end sends it, with the marks that the app adds. */
export type PushMessage = {
  type: PushType;
  /** The target's id; for a talk its pair id. */
  id: string;
  /** "0" for a one-to-one talk. */
  param?: string;
  title: string;
  body: string;
  /** "background" when the person tapped the system's notification. */
  tap?: string;
  /** The general banner shows this message. */
  see1?: boolean;
  /** The open talk's banner shows this message. */
  see2?: boolean;
  /** Opened from a banner, so the navigation is animated. */
  foreground?: boolean;
};

/** What shows a message: the banner over all pages, or that of the talk which is open. */
export const pushBanners = { general: 1, ofTalk: 2 } as const;

/** What a message changes when it arrives: no banner and no mark while its page is open. */
type Effect = {
  page: string;
  mark: 'chat_all' | 'mail_all' | 'notify_all';
  refresh?: 'mail_refresh' | 'notify_refresh';
  /** Who hears of it at once, through their slots in `param`. */
  calls?: readonly ('callMailbox' | 'callNotify' | 'callReview')[];
};

const notification: Effect = { page: '/notify', mark: 'notify_all', refresh: 'notify_refresh', calls: ['callNotify'] };
const profile: Effect = { ...notification, calls: ['callNotify', 'callReview'] };

/** Types without an effect are only opened. A message may name any. */
export const effects = new Map<string, Effect>(
  Object.entries({
    chat: { page: '/activ', mark: 'chat_all' },
    postbox: { page: '/mailbox', mark: 'mail_all', refresh: 'mail_refresh', calls: ['callMailbox'] },
    audition: notification,
    profilebiz: profile,
    profileusr: profile,
    post: notification,
    clgpost: notification,
    challenge: notification,
    shop: notification,
  } satisfies Partial<Record<PushType, Effect>>),
);

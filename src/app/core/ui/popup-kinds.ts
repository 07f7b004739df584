import type { Fields } from '../api/fields';
import type { TextKey } from '../language/text-key';
import type { OneOf } from '../one-of';
import type { Receipt, StoreOrder } from '../order';

/** The messages of the alert popup. After `pageFailed` the page can't go on; after `failed` everything stays as it is. */
export const alerts = {
  failed: 0, blocked: 2, maintenance: 3, oldVersion: 18, unknownAccount: 25, deletedAccount: 26,
  pageFailed: 100, offline: 101, signInFailed: 103,
  emailFound: 1000, resetSent: 1001, uploadFailed: 1002,
} as const;
export type AlertFlag = OneOf<typeof alerts>;

/** The questions of the yes/no popup. */
export const questions = {
  leaveAsCompany: 1, leaveAsUser: 2, signOut: 4, signOutWithUnsent: 6, allowPhotos: 15,
  cancelAudition: 3, endAudition: 100, withdrawApplication: 101,
  deletePost: 5, deleteNotice: 8, leaveTalk: 9,
  // Of an application for an item of the points shop: its buyer's first two, its host's other three.
  apply: 110, cancelApplying: 111, confirmApplication: 112, completeApplication: 113, acceptCancelling: 114,
  blockPerson: 1002, blockCompany: 1003, unblock: 1004, shareEntry: 1005, rateApp: 1010, vote: 1020,
} as const;
export type YesNoFlag = OneOf<typeof questions>;

/** What is lost for good unless the person types a number back. */
export const losses = { account: 1, audition: 3 } as const;
export type Loss = OneOf<typeof losses>;

/** What somebody still lacks for what they want to do. */
export const missing = { profile: 1, phone: 2, talent: 3 } as const;

/** The lists that can be sorted, and in which ways. */
export const sortable = { auditions: 1, curations: 2, pointsShop: 5, store: 6 } as const;
export const auditionSorts = { newest: 1, endingFirst: 2, popular: 3 } as const;
export const shopSorts = { newest: 1, cheapest: 2, dearest: 3, mostSeen: 4, mostReviewed: 5 } as const;
type Sorted = OneOf<typeof auditionSorts> | OneOf<typeof shopSorts>;

/** What can be done with a message of a talk. `translate` shows the original again, too. */
export const messageChoices = { copy: 2, translate: 4 } as const;

export const launchChoices = { open: 1, notToday: 2 } as const;

/** Photos with a counter or with a delete button, or videos. */
export const pictureViews = { counted: 1, deletable: 2, videos: 5 } as const;

/** What is asked before a step of a store order. */
export const orderSteps = {
  // The host:
  acceptBooking: 100, sendParcel: 101, confirmDate: 102, parcelArrived: 103, dateOver: 104, refuseRefund: 105, refund: 106,
  // The buyer:
  cancelOrder: 200, wantMoneyBack: 201, askAgain: 202,
} as const;
export type OrderFlag = OneOf<typeof orderSteps>;
/** As much of an order as the step begins with. */
export type OrderInHand = Pick<StoreOrder, 'buyidx'> & Partial<Fields<'shoptype' | 'shipnum' | 'reserved' | 'refundcmt'>>;

/** A step of a parcel's way, as the tracking service tells it. */
export type ParcelStep = { kind?: string; where?: string; timeString?: string };

export type AlertAnswer = { alert_flag: AlertFlag; alert_data?: unknown };
export type YesNoAnswer<T = unknown> = { yesno_flag: YesNoFlag; yesno_data: T; yesno: true };
export type RandomNumberAnswer<T = unknown> = { rn_flag: Loss; rn_data: T; pass: boolean };

/** Star pieces, and a few words with them. */
export type Gift = { spamt: number; msg: string };

/** A row to choose, with a picture in front of it: the key of its text, or a name that needs none and another one for it. */
export type Option = { value: string; text?: TextKey; name?: string; alias?: string; picture?: string };

type Kind<Inputs, Answer = void> = { inputs: Inputs; answer: Answer };
type Nothing = Record<never, never>;

/** Every shared popup and modal: what it is given and what a choice in it answers. */
type PopupKinds = {
  alert: Kind<{ alert_flag: AlertFlag; alert_data?: unknown }>;
  yesNo: Kind<{ yesno_flag: YesNoFlag; yesno_data?: unknown }, YesNoAnswer>;
  randomNumber: Kind<{ rn_flag: Loss; rn_data: unknown; rn_retry: boolean }, RandomNumberAnswer>;
  login: Kind<Nothing, { loginpage: true }>;
  permission: Kind<{ permi_flg: OneOf<typeof missing> }, { permipage: true }>;
  sort: Kind<{ flag: OneOf<typeof sortable>; chosen?: Sorted }, { flag: Sorted }>;
  messageOptions: Kind<{ trans: boolean }, { flg: OneOf<typeof messageChoices> }>;
  /** It stays, with all that was typed, until `give` says that the gift has arrived. */
  gift: Kind<{ to: { nicknm: string; image?: readonly string[] }; give: (gift: Gift) => Promise<boolean> }, Gift>;
  homeLaunch: Kind<Nothing, { flg: OneOf<typeof launchChoices> }>;
  /** Shows the record `chall_info` of `param`. */
  challengeInfo: Kind<Nothing>;
  /** Shows the record `landing_modal` of `param`. */
  landing: Kind<Nothing>;
  /** Unless `flg` says otherwise, photos with a counter. A tap on the delete button is the answer. */
  images: Kind<{ imgs: string | string[]; index?: number; flg?: OneOf<typeof pictureViews> }, { flg: true }>;
  /** Look tags as numbers joined by ",", in order of preference. */
  lookTags: Kind<{ visuals: string }, { choice: string }>;
  checkIn: Kind<Nothing>;
  /** Answers what was written: a parcel as "6810000412/04", a day with its hour, or a few words. */
  orderStep: Kind<{ yesno_flag: OrderFlag; yesno_data: OrderInHand }, { msg: string }>;
  parcel: Kind<{ number: string; company: string; trackingDetails: readonly ParcelStep[] }>;
  /** `payment_flag` is the kind of the item: 1 online, 2 delivered, 3 reserved. */
  receipt: Kind<{ payment_flag: number; payment_data: Receipt }>;
  /** Looks up a Korean address: the text and its postcode. */
  address: Kind<Nothing, { bool: true; addr: string; zip: string }>;
  /** One of several rows. */
  choice: Kind<{ title: TextKey; options: readonly Option[]; chosen: string }, { value: string }>;
  /** Asks for a birthday and answers it as "YYYY-MM-DD". */
  birthDate: Kind<Nothing, { date: string }>;
  /** One day between two others, both included; all are "YYYY-MM-DD". Those that aren't on offer can't be chosen. */
  day: Kind<{ title: TextKey; first: string; last: string; chosen?: string; isOnOffer?: (date: string) => boolean }, { date: string }>;
};

export type PopupKind = keyof PopupKinds;
export type PopupInputs<K extends PopupKind> = PopupKinds[K]['inputs'];
export type PopupAnswer<K extends PopupKind> = PopupKinds[K]['answer'];

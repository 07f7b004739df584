import type { Loose } from '../loose';

type Item = { idx: number } & Loose;
type Person = { acctid: number } & Loose;
/** A function of the opener that the page calls with its result. */
type Callback<T = Loose> = (result: T) => unknown;

/** `prev`: the opener's name. "landing" is the start-up road: the page was opened from a push message or a link. */
interface From {
  prev: string;
}
interface FromPage {
  prev_page: string;
}

export interface CreateUsr {
  masterid: string;
  logintype: number;
  email: string;
  photoURL: string;
  nickname: string;
}
export interface CreateBiz {
  masterid: string;
  logintype: number;
  email: string;
  bizflg: number;
}
export interface CreateHost {
  masterid: string;
  logintype: number;
  email: string;
  hostflg: number;
}
export interface BizOrHost {
  flg: number;
  masterid: string;
  email: string;
}
export interface FindBiz extends From {
  flg: number;
}
export interface PhoneVerify extends From {
  data: Person;
  callback?: Callback;
  flg: number;
}
export interface HomeMore {
  flg: number;
}
export interface KeywordSearch extends From {
  flag: number;
}
export interface CategorySearch extends From {
  category: { idx: number; title: string; image: string; image2: string };
}

/** The four viewers of challenge posts read the same. */
export interface Chall extends From {
  data: Item;
  index: number;
  flg: number;
  /** The challenge that the posts belong to. */
  challenge_data?: { idx: number; title?: string | null } & Loose;
  /** Opened from a push message or a link. */
  push?: boolean;
  callback?: Callback;
}
export interface ChallInf {
  data: Item;
  prev?: string;
}
export interface ChallRank {
  data: readonly Item[];
  challenge_data: Item;
  flg: number;
}
export interface ChallUsrlist extends From {
  data: readonly Item[];
  challdata: Item;
}
export interface ChallCreate extends From {
  data: Item;
  add_callback?: Callback;
}
export interface ChallModify extends From {
  data: Item;
  callback?: Callback;
  chall_data: Item;
}

export interface Post extends FromPage {
  data: Item;
  viewtype?: number;
  callback?: Callback;
}
export interface PostLike extends FromPage {
  flag: number;
  postdata: Item;
}
export interface CommuCreate extends From {
  add_callback?: Callback;
  hashtag: string;
}
export interface CommuModify extends From {
  data: Item;
  callback?: Callback;
}
export interface HashtagPost extends From {
  hashtag: string;
}
export interface KeywordPost extends From {
  flag: number;
}

export interface Audi extends From {
  data: Item;
  bizdata: Person;
  flag?: number;
  callback?: Callback;
}
export interface AudiApply extends From {
  data: Person;
  auditiondata: Item;
  callback?: Callback;
}
export interface AudiApplylist extends From {
  auditiondata: Item;
  bizdata: Person;
}
export interface AudiApplylistDetail extends From {
  data: Person;
  auditiondata: Item;
}
export interface AudiCreate extends From {
  bizdata: Person;
  add_callback?: Callback;
  copydata: Item;
}
export interface AudiModify extends From {
  bizdata: Person;
  callback?: Callback;
  data: Item;
}

export interface Profile extends From {
  data: Person;
  callback?: Callback;
}
export interface MyProfileDetail extends FromPage {
  userdata: Person;
}
export interface HighCreate extends From {
  slot: number;
  add_callback?: Callback;
}
export interface HighModify extends From {
  data: Item;
  callback?: Callback;
}
export interface HighDetail extends From {
  data: Item;
  type: number;
  callback?: Callback;
}
export interface BizNotiCreate extends From {
  bizdata: Person;
  add_callback?: Callback;
}
export interface BizNotiModify extends From {
  bizdata: Person;
  data: Item;
  callback?: Callback;
}
export interface BizNotiDetail extends From {
  data: Item;
  bizdata: Person;
  callback?: Callback;
}
export interface ModifyProfile extends From {
  data: Person;
  callback?: Callback;
}
export interface ModifyUsr2 extends ModifyProfile {
  flg: number;
}
export interface UserConfig extends FromPage {
  avatar: readonly string[];
  comment: string;
  callback?: Callback;
}
export interface UtilReport extends FromPage {
  tagtype: number;
  data?: Loose;
}

export interface MsgChat extends FromPage {
  coltype: number;
  push_btn: boolean;
  colnm: string;
  data?: Loose;
}
export interface Mailbox extends FromPage {
  data?: Loose;
}
export interface MailRecv {
  data: Item;
  data2: Item;
}
export interface GiftList {
  data: readonly Loose[];
}
export interface ShopItem extends FromPage {
  data: Item;
  flg: number;
}
export interface Buylist extends From {
  shopdata: Item;
}
export interface MyBuylist extends FromPage {
  flg: number;
}
export interface ReviewCreate extends From {
  data: Item;
  add_callback?: Callback;
}
export interface ShopPayment extends From {
  shopdata: Item;
  optprice: number;
  optpriceidx: number;
  optnm: string;
}
export interface MagazineView extends FromPage {
  data: Item;
}
export interface Vote {
  data: Item;
  prev?: string;
}

export interface ImgPick {
  /** The address of the picked photo. */
  data: string;
  /** The crop: 0 square, 1 free, 2 portrait 10:14. */
  enterflag: number;
  /** Handed back unchanged. */
  slot: number;
  callback?: Callback<{ img_data: string; slot: number }>;
}
export interface VideoPick {
  /** The address of the picked video. */
  data: string;
  enterflag: number;
  /** The clip's length in seconds: 1 is 5 to 60, 2 is 5 to 180, 3 is 10 to 180, 4 is 1 to 300. */
  trimflg: number;
  /** The frames on offer: 1 is 3:5, 3:4, 1:1 and 4:3; 2 is 1:2 and 3:5; 3 is 1:1 only. */
  cropflg: number;
  callback?: Callback<{ v_data: Loose }>;
}
export interface LandingModal {
  data: Loose | null;
  /** 1 a home banner, 2 a curation, 3 a challenge banner, 4 the star-piece guide. */
  flag: number;
}
export interface ChallInfo {
  data: Item;
}

/** What each page reads when it is entered. Nothing clears a record: a page entered again finds its old one. */
export interface PageRecords {
  create_usr: CreateUsr;
  create_biz: CreateBiz;
  create_host: CreateHost;
  bizorhost: BizOrHost;
  find_biz: FindBiz;
  phone_verify: PhoneVerify;
  home_more: HomeMore;
  keyword_search: KeywordSearch;
  category_search: CategorySearch;
  chall: Chall;
  chall2: Chall;
  chall3: Chall;
  chall4: Chall;
  chall_inf: ChallInf;
  chall_rank: ChallRank;
  chall_usrlist: ChallUsrlist;
  chall_create: ChallCreate;
  chall_modify: ChallModify;
  post: Post;
  post_like: PostLike;
  commu_create: CommuCreate;
  commu_modify: CommuModify;
  hashtag_post: HashtagPost;
  keyword_post: KeywordPost;
  audi: Audi;
  audi2: Audi;
  audi_apply: AudiApply;
  audi_applylist: AudiApplylist;
  audi_applylist_detail: AudiApplylistDetail;
  audi_create: AudiCreate;
  audi_modify: AudiModify;
  profile_usr: Profile;
  profile_usr2: Profile;
  profile_biz: Profile;
  profile_host: Profile;
  myprofiledetail: MyProfileDetail;
  high_create: HighCreate;
  high_modify: HighModify;
  high_detail: HighDetail;
  biz_noti_create: BizNotiCreate;
  biz_noti_modify: BizNotiModify;
  biz_noti_detail: BizNotiDetail;
  modify_usr: ModifyProfile;
  modify_biz: ModifyProfile;
  modify_host: ModifyProfile;
  modify_usr2: ModifyUsr2;
  user_config: UserConfig;
  util_report: UtilReport;
  msg_chat: MsgChat;
  mailbox: Mailbox;
  mail_recv: MailRecv;
  gift_list: GiftList;
  shop: ShopItem;
  shop2: ShopItem;
  cashshop: ShopItem;
  shop_buylist: Buylist;
  cash_shop_buylist: Buylist;
  my_buylist: MyBuylist;
  my_cash_buylist: MyBuylist;
  review_create: ReviewCreate;
  cash_review_create: ReviewCreate;
  shop_payment: ShopPayment;
  util_magazine_view: MagazineView;
  vote: Vote;
  img_pick: ImgPick;
  video_pick: VideoPick;
  landing_modal: LandingModal;
  chall_info: ChallInfo;
}

/** The record that the page of a route reads. */
export const recordOfRoute = {
  'create/usr': 'create_usr',
  'create/biz': 'create_biz',
  'create/host': 'create_host',
  'biz-or-host': 'bizorhost',
  'login/findbiz': 'find_biz',
  'util/phone-verify': 'phone_verify',
  'home/more': 'home_more',
  'keyword/search': 'keyword_search',
  'category/search': 'category_search',
  chall: 'chall',
  chall2: 'chall2',
  chall3: 'chall3',
  chall4: 'chall4',
  'chall/inf': 'chall_inf',
  'chall/rank': 'chall_rank',
  'chall/usrlist': 'chall_usrlist',
  'chall/create': 'chall_create',
  'chall/modify': 'chall_modify',
  post: 'post',
  'post/like': 'post_like',
  'post/create': 'commu_create',
  'post/modify': 'commu_modify',
  'hashtag/post': 'hashtag_post',
  'keyword/post': 'keyword_post',
  audi: 'audi',
  audi2: 'audi2',
  'audi/apply': 'audi_apply',
  'audi/applylist': 'audi_applylist',
  'audi/applylist/detail': 'audi_applylist_detail',
  'audi/create': 'audi_create',
  'audi/modify': 'audi_modify',
  'profile/usr': 'profile_usr',
  'profile/usr2': 'profile_usr2',
  'profile/biz': 'profile_biz',
  'profile/host': 'profile_host',
  'profile-usr-detail': 'myprofiledetail',
  'highlight/add': 'high_create',
  'highlight/modify': 'high_modify',
  'highlight/detail': 'high_detail',
  'biz/noti/create': 'biz_noti_create',
  'biz/noti/modify': 'biz_noti_modify',
  'biz/noti/detail': 'biz_noti_detail',
  'modify/usr': 'modify_usr',
  'modify/biz': 'modify_biz',
  'modify/host': 'modify_host',
  'modify/usr2': 'modify_usr2',
  config: 'user_config',
  'util/report': 'util_report',
  chat: 'msg_chat',
  mailbox: 'mailbox',
  'mail-recv': 'mail_recv',
  'gift-list': 'gift_list',
  shop: 'shop',
  shop2: 'shop2',
  'cashshop/info': 'cashshop',
  'shop/buylist': 'shop_buylist',
  'cashshop/buylist': 'cash_shop_buylist',
  'my-buylist': 'my_buylist',
  'cashshop/my-buylist': 'my_cash_buylist',
  'review/create': 'review_create',
  'cashreview/create': 'cash_review_create',
  'shop/payment': 'shop_payment',
  'util/magazine/view': 'util_magazine_view',
  'util/vote': 'vote',
  'util/img-pick': 'img_pick',
  'util/video-pick': 'video_pick',
} as const satisfies Record<string, keyof PageRecords>;

export type PageRoute = keyof typeof recordOfRoute;
export type RecordOfRoute<R extends PageRoute> = PageRecords[(typeof recordOfRoute)[R]];

const item = { idx: 0 };
const person = { acctid: 0 };
const signup = { masterid: '', logintype: 0, email: '' };
const post = { data: item, prev: '', index: 0, flg: 0 };
const audition = { data: item, bizdata: person, prev: '' };
const profile = { data: person, prev: '' };
const shopItem = { data: item, prev_page: '', flg: 0 };

/** What a page reads that is entered before anyone opened it with a record. */
export const firstRecords = (): PageRecords => ({
  create_usr: { ...signup, photoURL: '', nickname: '' },
  create_biz: { ...signup, bizflg: 1 },
  create_host: { ...signup, hostflg: 1 },
  bizorhost: { flg: 0, masterid: '', email: '' },
  find_biz: { flg: 0, prev: '' },
  phone_verify: { ...profile, flg: 0 },
  home_more: { flg: 0 },
  keyword_search: { flag: 0, prev: '' },
  category_search: { category: { idx: -1, title: '', image: '', image2: '' }, prev: '' },
  chall: post,
  chall2: post,
  chall3: post,
  chall4: post,
  chall_inf: { data: item },
  chall_rank: { data: [], challenge_data: item, flg: 0 },
  chall_usrlist: { data: [], challdata: item, prev: '' },
  chall_create: { data: item, prev: '' },
  chall_modify: { data: item, prev: '', chall_data: item },
  post: { data: item, prev_page: '' },
  post_like: { flag: 0, postdata: item, prev_page: '' },
  commu_create: { prev: '', hashtag: '' },
  commu_modify: { data: item, prev: '' },
  hashtag_post: { hashtag: '', prev: '' },
  keyword_post: { flag: 0, prev: '' },
  audi: audition,
  audi2: audition,
  audi_apply: { data: person, prev: '', auditiondata: item },
  audi_applylist: { auditiondata: item, bizdata: person, prev: '' },
  audi_applylist_detail: { data: person, prev: '', auditiondata: item },
  audi_create: { bizdata: person, prev: '', copydata: item },
  audi_modify: audition,
  profile_usr: profile,
  profile_usr2: profile,
  profile_biz: profile,
  profile_host: profile,
  myprofiledetail: { prev_page: '', userdata: person },
  high_create: { slot: 0, prev: '' },
  high_modify: { data: item, prev: '' },
  high_detail: { data: item, type: 0, prev: '' },
  biz_noti_create: { bizdata: person, prev: '' },
  biz_noti_modify: audition,
  biz_noti_detail: audition,
  modify_usr: profile,
  modify_biz: profile,
  modify_host: profile,
  modify_usr2: { ...profile, flg: 0 },
  user_config: { avatar: [], comment: '', prev_page: '' },
  util_report: { tagtype: 0, prev_page: '' },
  msg_chat: { coltype: 0, push_btn: false, colnm: '', prev_page: '' },
  mailbox: { prev_page: '' },
  mail_recv: { data: item, data2: item },
  gift_list: { data: [] },
  shop: shopItem,
  shop2: shopItem,
  cashshop: shopItem,
  shop_buylist: { shopdata: item, prev: '' },
  cash_shop_buylist: { shopdata: item, prev: '' },
  my_buylist: { flg: 0, prev_page: '' },
  my_cash_buylist: { flg: 0, prev_page: '' },
  review_create: { data: item, prev: '' },
  cash_review_create: { data: item, prev: '' },
  shop_payment: { shopdata: item, optprice: 0, optpriceidx: 0, optnm: '', prev: '' },
  util_magazine_view: { data: item, prev_page: '' },
  vote: { data: item },
  img_pick: { data: '', enterflag: 0, slot: 0 },
  video_pick: { data: '', enterflag: 0, trimflg: 1, cropflg: 1 },
  landing_modal: { data: null, flag: 0 },
  chall_info: { data: item },
});

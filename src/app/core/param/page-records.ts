import type { TextKey } from '../language/text-key';
import type { Live } from '../live';
import type { Loose } from '../loose';
import type { Story } from '../story';

type Item = { idx: number } & Loose;
type Person = { acctid: number } & Loose;
/** A function of the opener that the page calls with its result. */
type Callback<T = Loose> = (result: T) => unknown;

/** The opener's name. With "landing", a push message or a link, the page closes to home. */
interface From {
  prev: string;
}
interface FromPage {
  prev_page: string;
}

// Start-up, accounts and home

interface SignUp {
  masterid: string;
  logintype: number;
  email: string;
}
export interface CreateUsr extends SignUp {
  photoURL: string;
  nickname?: string;
}
export interface CreateBiz extends SignUp {
  /** 2 when the person has signed in already. */
  bizflg: number;
}
export interface CreateHost extends SignUp {
  /** 2 when the person has signed in already. */
  hostflg: number;
}
export interface BizOrHost {
  /** 2 when the person has signed in already. */
  flg: number;
  masterid: string;
  email: string;
}
export interface FindBiz extends Partial<From> {
  /** 1 finds the e-mail, 2 resets the password. */
  flg: number;
}
export interface PhoneVerify extends Partial<From> {
  data: Person;
  flg: number;
  callback?: Callback<boolean>;
}
export interface HomeMore {
  /** 2 auditions, 3 artists. */
  flg: number;
  audi_data1?: readonly Item[];
  /** What home has loaded, in its order: auditions, artists and curations. */
  audi_data2?: readonly Item[];
  user_data?: readonly Person[];
  other_data?: readonly Item[];
}
export interface KeywordSearch extends Partial<From> {
  /** 1 a business searches, 2 a user or host, 3 a guest. */
  flag: number;
  auditionlist?: readonly Item[];
  artistlist?: readonly Person[];
}
export interface CategorySearch extends Partial<From> {
  category: { idx: number; title: TextKey | ''; image: string; image2: string };
}

// Challenges

/** The four viewers of challenge posts read the same. */
export interface Chall extends From {
  data: Item;
  /** The post to begin with. */
  index: number;
  flg: number;
  /** The challenge that the posts belong to. */
  challenge_data?: { idx: number; title?: string | null } & Loose;
  challenge_post_list?: readonly Item[];
  /** Opened from a push message or a link. */
  push?: boolean;
  callback?: Callback;
}
export interface ChallInf extends From {
  data: Item;
}
export interface ChallRank extends Partial<From> {
  data: readonly Item[];
  challenge_data: Item;
  flg: number;
}
export interface ChallUsrlist extends Partial<From> {
  data: readonly Item[];
  challdata: Item;
}
export interface ChallCreate extends Partial<From> {
  data: Item;
  add_callback?: Callback<{ refresh: true }>;
}
export interface ChallModify extends Partial<From> {
  data: Item;
  chall_data: Item;
  callback?: Callback;
}

// Community stories

/** Pages hand over the story's own cell: what the next page changes shows on theirs. */
export interface Post extends FromPage {
  data: Live<Story>;
  /** 1 from the comment button, 0 from anywhere else. */
  viewtype?: number;
}
export interface PostLike extends Partial<FromPage> {
  flag: number;
  postdata: Live<Story>;
}
export interface CommuCreate extends Partial<From> {
  hashtag?: string;
  add_callback?: Callback<{ refresh: true }>;
}
export interface CommuModify extends Partial<From> {
  data: Live<Story>;
}
export interface HashtagPost extends Partial<From> {
  hashtag: string;
}
export interface KeywordPost extends Partial<From> {
  flag: number;
}

// Auditions

export interface Audi extends From {
  data: Item;
  bizdata: Person;
  flag?: number;
}
export interface AudiApply extends Partial<From> {
  data: Person;
  auditiondata: Item;
  modify_callback?: Callback;
}
export interface AudiApplylist extends Partial<From> {
  auditiondata: Item;
  bizdata: Person;
}
export interface AudiApplylistDetail extends Partial<From> {
  data: Person;
  auditiondata: Item;
}
export interface AudiCreate extends Partial<From> {
  bizdata: Person;
  /** An earlier audition to begin from. */
  copydata: Item;
  add_callback?: Callback;
}
export interface AudiModify extends Partial<From> {
  bizdata: Person;
  data: Item;
  callback?: Callback;
}

// Profiles, highlights, notices and settings

export interface Profile extends From {
  data: Person;
}
export interface MyProfileDetail extends Partial<FromPage> {
  userdata: Person;
}
export interface HighCreate extends Partial<From> {
  slot: number;
  add_callback?: Callback<{ refresh: true }>;
}
export interface HighModify extends Partial<From> {
  data: Item;
  callback?: Callback;
}
export interface HighDetail extends Partial<From> {
  data: Item;
  /** 1 a user's, 2 a business's. */
  type: number;
  usrdata?: Person;
  bizdata?: Person;
  callback?: Callback<{ data: Item }>;
}
export interface BizNotiCreate extends Partial<From> {
  bizdata: Person;
  add_callback?: Callback;
}
export interface BizNotiModify extends Partial<From> {
  bizdata: Person;
  data: Item;
  callback?: Callback;
}
export interface BizNotiDetail extends Partial<From> {
  data: Item;
  bizdata: Person;
  callback?: Callback<{ data: Item }>;
}
export interface ModifyProfile extends Partial<From> {
  data: Person;
  callback?: Callback;
}
export interface ModifyUsr2 extends ModifyProfile {
  /** With 3 the editor loads the profile itself. */
  flg: number;
}
export interface UserConfig extends Partial<FromPage> {
  avatar?: readonly string[];
  comment?: string;
  callback?: Callback;
}
export interface UtilReport extends Partial<FromPage> {
  /** What is reported: 3 an audition, 4 a story, 5 a challenge post, 8 a comment. */
  tagtype: number;
  data?: Loose;
}

// Talks, mailbox, shops, store and events

export interface MsgChat extends FromPage {
  /** The talk, or the person to talk to. */
  data?: Loose;
  colnm: string;
  coltype: number;
  push_btn?: boolean;
}
export type Mailbox = FromPage;
export interface MailRecv extends Partial<FromPage> {
  data: Item;
  data2: Item;
  flg?: number;
}
export interface GiftList extends Partial<FromPage> {
  data: readonly Loose[];
}
export interface ShopItem extends FromPage {
  data: Item;
  flg: number;
}
export interface Buylist extends Partial<From> {
  shopdata: Item;
}
export interface MyBuylist extends Partial<FromPage> {
  /** The item from which the orders were opened. */
  data?: Item;
  flg?: number;
}
export interface ReviewCreate extends Partial<From> {
  data: Item;
  add_callback?: Callback;
}
export interface ShopPayment extends Partial<From> {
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
}

// Shared pickers and modals

export interface ImgPick {
  /** The address of the picked photo. */
  data: string;
  /** The crop: 0 square, 1 a larger square, 2 portrait 10:14. */
  enterflag: number;
  /** Handed back unchanged. */
  slot: number;
  /** Gets one JPEG data URL. The picker waits for it before it closes. */
  callback: Callback<{ img_data: string[]; slot: number }>;
}
export interface VideoPick {
  /** The address of the picked video. */
  data: string;
  /** The clip's length in seconds: 1 is 5 to 60, 2 is 5 to 180, 3 is 10 to 180, 4 is 1 to 300. */
  trimflg: number;
  /** The frames on offer: 1 is 3:5, 3:4, 1:1 and 4:3; 2 is 1:2 and 3:5; 3 is 1:1 only. */
  cropflg: number;
  /** Gets the address under which the edited video plays. The picker waits for it before it closes. */
  callback: Callback<{ v_data: string }>;
}
export interface LandingModal {
  /** 1 a home banner, 2 a curation, 3 a challenge banner, 4 the star-piece guide. */
  flag: number;
  data: Loose | null;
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

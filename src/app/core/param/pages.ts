import { changedAudition, newApplication, newAudition, noApplicant, noApplicants, noAudition } from './records/auditions';
import { lostAccount, newAgency, newHost, newUser, phoneCheck, undecidedCompany } from './records/accounts';
import { changedEntry, newEntry, noChallengers, noEntry, noRanking, noSurvival } from './records/challenges';
import { changedStory, newStory, noLikers, noSearch, noStory, noTag } from './records/community';
import { noArticle, noElection } from './records/events';
import { homeMore, oneCategory, search } from './records/home';
import { noPhoto, noVideo } from './records/media';
import {
  changedHighlight, changedNotice, newHighlight, newNotice, noAgency, noHighlight, noHost, noNotice, noTalent, noUser,
} from './records/profiles';
import { changedAgency, changedHost, changedTalent, changedUser, noReport, settings } from './records/settings';
import { newReview, noGifts, noItem, noOrders, noPayment, ownOrders } from './records/shops';
import { mailbox, noMail, noTalk } from './records/talks';

/** What a page is opened with: the field of `param` that holds it, and what stands there until someone opens the page. */
const page = <N extends string, T extends object>(name: N, first: T) => ({ name, first });

/** Every page that is opened with a page record, by its route. */
export const pages = {
  // Accounts
  'create/usr': page('create_usr', newUser),
  'create/biz': page('create_biz', newAgency),
  'create/host': page('create_host', newHost),
  'biz-or-host': page('bizorhost', undecidedCompany),
  'login/findbiz': page('find_biz', lostAccount),
  'util/phone-verify': page('phone_verify', phoneCheck),

  // Home and discovery
  'home/more': page('home_more', homeMore),
  'keyword/search': page('keyword_search', search),
  'category/search': page('category_search', oneCategory),

  // Challenges
  chall: page('chall', noEntry),
  chall2: page('chall2', noEntry),
  chall3: page('chall3', noEntry),
  chall4: page('chall4', noEntry),
  'chall/inf': page('chall_inf', noSurvival),
  'chall/rank': page('chall_rank', noRanking),
  'chall/usrlist': page('chall_usrlist', noChallengers),
  'chall/create': page('chall_create', newEntry),
  'chall/modify': page('chall_modify', changedEntry),

  // Community
  post: page('post', noStory),
  'post/like': page('post_like', noLikers),
  'post/create': page('commu_create', newStory),
  'post/modify': page('commu_modify', changedStory),
  'hashtag/post': page('hashtag_post', noTag),
  'keyword/post': page('keyword_post', noSearch),

  // Auditions
  audi: page('audi', noAudition),
  audi2: page('audi2', noAudition),
  'audi/apply': page('audi_apply', newApplication),
  'audi/applylist': page('audi_applylist', noApplicants),
  'audi/applylist/detail': page('audi_applylist_detail', noApplicant),
  'audi/create': page('audi_create', newAudition),
  'audi/modify': page('audi_modify', changedAudition),

  // Profiles
  'profile/usr': page('profile_usr', noUser),
  'profile/usr2': page('profile_usr2', noUser),
  'profile/biz': page('profile_biz', noAgency),
  'profile/host': page('profile_host', noHost),
  'profile-usr-detail': page('myprofiledetail', noTalent),
  'highlight/add': page('high_create', newHighlight),
  'highlight/modify': page('high_modify', changedHighlight),
  'highlight/detail': page('high_detail', noHighlight),
  'biz/noti/create': page('biz_noti_create', newNotice),
  'biz/noti/modify': page('biz_noti_modify', changedNotice),
  'biz/noti/detail': page('biz_noti_detail', noNotice),

  // Profile editors, settings and support
  'modify/usr': page('modify_usr', changedUser),
  'modify/usr2': page('modify_usr2', changedTalent),
  'modify/biz': page('modify_biz', changedAgency),
  'modify/host': page('modify_host', changedHost),
  config: page('user_config', settings),
  'util/report': page('util_report', noReport),

  // Talks and mailbox
  chat: page('msg_chat', noTalk),
  mailbox: page('mailbox', mailbox),
  'mail-recv': page('mail_recv', noMail),

  // Points shop, wallet and store
  shop: page('shop', noItem),
  shop2: page('shop2', noItem),
  'shop/buylist': page('shop_buylist', noOrders),
  'my-buylist': page('my_buylist', ownOrders),
  'review/create': page('review_create', newReview),
  'gift-list': page('gift_list', noGifts),
  'cashshop/info': page('cashshop', noItem),
  'cashshop/buylist': page('cash_shop_buylist', noOrders),
  'cashshop/my-buylist': page('my_cash_buylist', ownOrders),
  'cashreview/create': page('cash_review_create', newReview),
  'shop/payment': page('shop_payment', noPayment),

  // Fan events
  'util/magazine/view': page('util_magazine_view', noArticle),
  'util/vote': page('vote', noElection),

  // Media pickers
  'util/img-pick': page('img_pick', noPhoto),
  'util/video-pick': page('video_pick', noVideo),
};

type Pages = typeof pages;
export type PageRoute = keyof Pages;
/** What the page of a route is opened with. */
export type PageRecord<R extends PageRoute> = Pages[R]['first'];
/** The fields of `param` that hold the page records. A page entered again finds its old one, unless the person has signed out. */
export type PageRecords = { [R in PageRoute as Pages[R]['name']]: Pages[R]['first'] };

export const firstRecords = () =>
  Object.fromEntries(Object.values(pages).map(({ name, first }) => [name, { ...first }])) as PageRecords;

/** The page of an address: "/post" for "/post;n=2". */
export const pageOf = (url: string) => url.split(/[;?#]/)[0];

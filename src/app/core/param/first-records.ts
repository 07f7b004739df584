import { signal } from '@angular/core';
import type { Story } from '../story';
import type { PageRecords } from './page-records';

const item = { idx: 0 };
const story = signal({ idx: 0 } as Story);
const person = { acctid: 0 };
const signup = { masterid: '', logintype: 0, email: '' };
const post = { data: item, prev: '', index: 0, flg: 0 };
const audition = { data: item, bizdata: person, prev: '' };
const profile = { data: person, prev: '' };
const shopItem = { data: item, prev_page: '', flg: 0 };
const nobody = () => undefined;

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
  chall_inf: { data: item, prev: '' },
  chall_rank: { data: [], challenge_data: item, flg: 0 },
  chall_usrlist: { data: [], challdata: item, prev: '' },
  chall_create: { data: item, prev: '' },
  chall_modify: { data: item, prev: '', chall_data: item },
  post: { data: story, prev_page: '' },
  post_like: { flag: 0, postdata: story, prev_page: '' },
  commu_create: { prev: '', hashtag: '' },
  commu_modify: { data: story, prev: '' },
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
  msg_chat: { coltype: 0, colnm: '', push_btn: false, prev_page: '' },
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
  img_pick: { data: '', enterflag: 0, slot: 0, callback: nobody },
  video_pick: { data: '', trimflg: 1, cropflg: 1, callback: nobody },
  landing_modal: { data: null, flag: 0 },
  chall_info: { data: item },
});

import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { wait } from '@app/device/wait';
import HomePage from '@app/home/home/home';
import type { BackStep } from './navigation/back-step';
import LandingPage from './landing/landing';
import { once, unlessDeleted } from './navigation/once';
import TabsPage from './tabs/tabs';

/** Ends the long task in which a page was asked for, so that a slow phone can draw before it makes the page. */
const breath = () => wait(0).then(() => true);

type PageFile = () => Promise<{ default: Type<unknown> }>;

/** A page that every start passes comes with the first file: on a slow line each level of imports is a wait. */
const ready = (component: Type<unknown>): PageFile => async () => ({ default: component });

/** When a page's code is loaded in the background: milliseconds after the first page shows, or while the road runs. */
const road = 0;
const first = 1500;
const next = 2500;
const later = 3500;

/** A page's file exports the component as its default. `back` is what the phone's back button does there. */
const page = (path: string, delay: number, loadComponent: PageFile, back?: BackStep): Route => ({
  path,
  loadComponent,
  canActivate: [unlessDeleted],
  data: { preload: true, delay, back },
});

/** A page that is one step of a way, such as a sign-up or the choice of a photo. */
const step = (path: string, delay: number, loadComponent: PageFile, back?: BackStep): Route => ({
  ...page(path, delay, loadComponent, back),
  canActivate: [once],
});

const tabs: Routes = [
  page('home', road, ready(HomePage), 'exit'),
  page('commu', first, () => import('@app/community/commu/commu'), 'home tab'),
  page('chall', first, () => import('@app/challenges/tab/tab'), 'home tab'),
  page('spshop', first, () => import('@app/shops/points/points-list'), 'home tab'),
  page('cashshop', first, () => import('@app/shops/store/store-tab')),
  page('profile', first, () => import('@app/profile/tab/tab'), 'home tab'),
  { path: '', redirectTo: 'home', pathMatch: 'full' },
];

export const routes: Routes = [
  // Start and shell
  step('landing', road, ready(LandingPage), 'nothing'),
  { ...page('tab', road, ready(TabsPage)), canActivate: [breath], children: tabs },
  step('intro', road, () => import('./intro/intro'), 'login'),
  step('landing/login', next, () => import('./landing/landing-login'), 'nothing'),
  page('util/blockapp', first, () => import('./blocked/blocked'), 'nothing'),

  // Accounts
  step('login', first, () => import('@app/accounts/login/login'), 'exit'),
  step('login/biz', next, () => import('@app/accounts/login-biz/login-biz')),
  step('login/findbiz', next, () => import('@app/accounts/find-biz/find-biz')),
  step('create/usr', next, () => import('@app/accounts/create-usr/create-usr'), 'nothing'),
  step('create/biz', next, () => import('@app/accounts/create-biz/create-biz'), 'nothing'),
  step('create/host', next, () => import('@app/accounts/create-host/create-host'), 'nothing'),
  step('biz-or-host', next, () => import('@app/accounts/biz-or-host/biz-or-host')),
  step('util/phone-verify', later, () => import('@app/accounts/phone-verify/phone-verify')),

  // Home and discovery
  page('home/more', next, () => import('@app/home/more/more')),
  page('category/search', next, () => import('@app/home/category-search/category-search')),
  page('keyword/search', next, () => import('@app/home/keyword-search/keyword-search')),

  // Challenges
  page('chall', first, () => import('@app/challenges/viewer/viewer')),
  page('chall2', next, () => import('@app/challenges/viewer/viewer')),
  page('chall3', next, () => import('@app/challenges/viewer/viewer')),
  page('chall4', next, () => import('@app/challenges/viewer/viewer')),
  page('chall/inf', first, () => import('@app/challenges/survival/survival')),
  page('chall/rank', next, () => import('@app/challenges/ranking/ranking')),
  page('chall/usrlist', next, () => import('@app/challenges/challengers/challengers')),
  page('chall/create', later, () => import('@app/challenges/editor/create')),
  page('chall/modify', later, () => import('@app/challenges/editor/modify')),

  // Community
  page('post', first, () => import('@app/community/post/post')),
  page('post/like', next, () => import('@app/community/likes/likes')),
  page('post/create', later, () => import('@app/community/editor/create')),
  page('post/modify', later, () => import('@app/community/editor/modify')),
  page('hashtag/post', next, () => import('@app/community/tag/tag')),
  page('keyword/post', next, () => import('@app/community/keyword/keyword')),

  // Auditions
  page('audi', first, () => import('@app/auditions/audition/audition')),
  page('audi2', next, () => import('@app/auditions/audition/audition')),
  page('audi/apply', later, () => import('@app/auditions/apply/apply')),
  page('audi/applylist', next, () => import('@app/auditions/applicants/applicants')),
  page('audi/applylist/detail', next, () => import('@app/auditions/applicants/applicant')),
  page('audi/create', later, () => import('@app/auditions/editor/create')),
  page('audi/modify', later, () => import('@app/auditions/editor/modify')),

  // Profiles
  page('profile/usr', first, () => import('@app/profile/user/user')),
  page('profile/usr2', later, () => import('@app/profile/user/user')),
  page('profile/biz', first, () => import('@app/profile/agency/agency-page')),
  page('profile/host', first, () => import('@app/profile/host/host-page')),
  page('profile-usr-detail', later, () => import('@app/profile/talent/talent')),
  page('highlight/detail', next, () => import('@app/profile/highlights/detail')),
  page('highlight/add', later, () => import('@app/profile/highlights/create')),
  page('highlight/modify', later, () => import('@app/profile/highlights/modify')),
  page('biz/noti/detail', next, () => import('@app/profile/notices/detail')),
  page('biz/noti/create', later, () => import('@app/profile/notices/create')),
  page('biz/noti/modify', later, () => import('@app/profile/notices/modify')),
  page('myfan-list', later, () => import('@app/profile/lists/fans')),
  page('scrap-userlist', later, () => import('@app/profile/lists/kept')),
  page('scrap-audition', later, () => import('@app/auditions/mine/mine')),

  // Profile editors, settings and support
  page('modify/usr', later, () => import('@app/profile/editors/user')),
  page('modify/usr2', later, () => import('@app/profile/editors/talent')),
  page('modify/biz', later, () => import('@app/profile/editors/company')),
  page('modify/host', later, () => import('@app/profile/editors/company')),
  page('config', later, () => import('@app/profile/settings/settings')),
  page('util/blocklist', later, () => import('@app/profile/support/blocks')),
  page('util/notice', later, () => import('@app/profile/support/notices')),
  page('util/faq', later, () => import('@app/profile/support/faq')),
  page('util/cs', later, () => import('@app/profile/support/inquiry')),
  page('util/report', later, () => import('@app/profile/support/report')),

  // Talks, notifications and mailbox
  page('chat', next, () => import('@app/talks/chat/chat')),
  page('activ', next, () => import('@app/talks/list/list')),
  page('notify', next, () => import('@app/talks/notify/notify')),
  page('mailbox', next, () => import('@app/talks/mailbox/mailbox')),
  page('mail-recv', later, () => import('@app/talks/gift-message/gift-message')),

  // Points shop and wallet
  page('spshop2', first, () => import('@app/shops/points/points-list')),
  page('shop', first, () => import('@app/shops/items/item-page')),
  page('shop2', next, () => import('@app/shops/items/item-page')),
  page('shop/buylist', first, () => import('@app/shops/orders/points-sales')),
  page('my-buylist', first, () => import('@app/shops/orders/points-orders')),
  page('review/create', later, () => import('@app/shops/reviews/editor')),
  page('spbox', next, () => import('@app/shops/wallet/ledger')),
  page('gift-list', later, () => import('@app/shops/wallet/gifts')),

  // Store
  page('cashshop/info', first, () => import('@app/shops/items/item-page')),
  page('cashshop/buylist', first, () => import('@app/shops/orders/store-sales')),
  page('cashshop/my-buylist', first, () => import('@app/shops/orders/store-orders')),
  page('cashreview/create', later, () => import('@app/shops/reviews/editor')),
  page('shop/payment', next, () => import('@app/shops/checkout/checkout')),

  // Fan events
  page('util/magazine', first, () => import('@app/events/magazine/magazine')),
  page('util/magazine/view', first, () => import('@app/events/magazine/article')),
  page('util/votelist', first, () => import('@app/events/elections/list/list'), 'home from votes'),
  page('util/vote', first, () => import('@app/events/elections/vote/vote')),
  page('mission-list', later, () => import('@app/events/missions/missions')),

  // Media pickers
  step('util/img-pick', later, () => import('@app/popups/img-pick/img-pick')),
  step('util/video-pick', later, () => import('@app/popups/video-pick/video-pick')),

  { path: '', redirectTo: 'landing', pathMatch: 'full' },
  { path: '**', redirectTo: 'landing' },
];

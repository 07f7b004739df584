import { inject, Injectable } from '@angular/core';
import { MemberLog } from '@app/common/member-log';

/** What people do on home and its lists, by the names under which it is counted. */
const events = {
  audition: ['click_home_audition', 'click_home_audition_guest'],
  user: ['click_home_userinfo', 'click_home_userinfo'],
  business: ['click_bizinfo', 'click_bizinfo'],
  curation: ['click_home_curation', 'click_home_curation_guest'],
  entry1: ['click_home_challenge_post', 'click_home_challenge_post_guest'],
  entry2: ['click_home_chall_post_2nd', 'click_home_chall_post_guest_2nd'],
  banner: ['click_home_banner', 'click_home_banner_guest'],
  banner12: ['click_home_banner_link', 'click_home_banner_guest_link'],
  banner13: ['click_home_banner_chall', 'click_home_banner_guest_chall'],
  banner14: ['click_home_banner_commu', 'click_home_banner_guest_commu'],
  banner15: ['click_home_banner_profi', 'click_home_banner_guest_profi'],
  banner16: ['click_home_banner_post', 'click_home_banner_guest_post'],
  banner17: ['click_home_banner_audit', 'click_home_banner_guest_audit'],
  banner18: ['click_home_banner_notic', 'click_home_banner_guest_notic'],
  banner21: ['click_home_banner_shop', 'click_home_banner_guest_shop'],
  banner23: ['click_home_banner_missi', 'click_home_banner_guest_missi'],
  banner25: ['click_home_banner_magazine', 'click_home_banner_magazine'],
  banner27: ['click_home_banner_magazine', 'click_home_banner_magazine'],
  banner30: ['click_home_banner_vote', 'click_home_banner_vote'],
  mission: ['click_home_mission', 'click_home_mission_guest'],
  search: ['click_home_search', 'click_home_search'],
  mailbox: ['click_home_mailbox', 'click_home_mailbox'],
  notify: ['click_home_notify', 'click_home_notify'],
  category: ['click_home_audition_category', 'click_home_audition_category'],
  moreUsers: ['click_home_more_userinfo', 'click_home_more_userinfo'],
  moreAuditions: ['click_home_more_audition', 'click_home_more_audition'],
  attendance: ['click_home_attendance', 'click_home_attendance'],
  vote: ['click_vote_popup', 'click_vote_popup'],
} as const;

export type HomeEvent = keyof typeof events;

@Injectable({ providedIn: 'root' })
export class HomeLog {
  private readonly log = inject(MemberLog);

  count(event: HomeEvent, what?: Record<string, string | number>) {
    this.log.count(events[event], what);
  }
}

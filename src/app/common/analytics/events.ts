/** What banners lead to; on these ways guests are counted apart. */
const goals = ['link', 'chall', 'commu', 'profi', 'post', 'audit', 'notic', 'shop', 'missi'] as const;
type Goal = (typeof goals)[number];

/** What is counted apart for each kind of member. */
export type Member = 'user' | 'biz' | 'host';
export type Tab = 'home' | 'community' | 'challenge' | 'profile' | 'shop' | 'cash_shop';
/** The tabs that have banners. */
const bannerTabs = ['home', 'chall', 'shop'] as const;
type Way = 'email' | 'facebook' | 'google' | 'kakao' | 'apple' | 'naver' | 'unknown';
/** Where a new user was asked to sign in. */
type Asked = 'ohter_popup' | 'tutorial' | 'profiletab' | 'hometab_popup' | 'challenge_popup' | 'audition_popup';

/** The events that reports count, by subject. Reports know them by these names as they stand. */
export type EventName =
  // Coming and going
  | `${Tab}_enter_${Member | 'guest'}` | `tutorial_go_${'hometab' | 'signup'}` | 'login_enter' | `${'login' | 'logout'}_type_${Way}`
  | `create_enter_${Member}` | `created_${Member}` | `created_user_${Asked}`
  // What a guest is asked to sign in for
  | `need_login_home_page_${'userinfo' | 'mailbox' | 'notify' | 'attendance'}` | `need_login_challenge_page_${'userinfo' | 'pick' | 'create'}`
  | `need_login_community_page_${'userinfo' | 'like' | 'create'}` | `need_login_audition_${'apply' | 'bookmark' | 'qna'}`
  // Push messages and links
  | `enter_push_${'audition' | 'community_post' | 'challenge_post' | 'magazine' | 'shop' | 'chat' | 'gift'}`
  | `enter_push_election${'' | '_ad' | '_rezo'}` | `enter_share_${'profile_biz' | 'profile_user' | 'challenge'}`
  // Banners
  | `click_${'home' | 'challenge' | 'shop'}_banner` | `click_${(typeof bannerTabs)[number]}_banner_${Goal | 'magazine' | 'vote' | 'cashshop'}`
  // Home
  | 'click_home_audition' | 'click_home_userinfo' | 'click_bizinfo' | 'click_home_curation' | 'click_home_challenge_post'
  | 'click_home_chall_post_2nd' | 'click_home_mission'
  | 'click_home_search' | 'click_home_mailbox' | 'click_home_notify' | 'click_home_audition_category' | 'click_home_more_userinfo'
  | 'click_home_more_audition' | 'click_home_attendance' | 'click_vote_popup'
  // Stories
  | 'click_community_search' | 'click_community_mypost' | 'click_community_keyword' | 'click_community_toggle'
  | 'click_community_create' | 'added_community_post' | 'deleted_community_post' | 'click_community_post'
  | 'click_community_userinfo' | 'added_community_like' | 'deleted_community_like' | 'added_community_reply'
  | 'deleted_community_reply'
  // Challenges and their entries
  | 'click_challenge_info' | 'click_challenge_post'
  | 'click_challenge_hotpost' | 'click_challenge_newpost' | 'click_challenge_toggle' | 'click_challenge_ranking'
  | `slide_challenge_${'hotpost' | 'newpost'}_${'next' | 'prev'}` | 'click_challenge_create' | 'click_challenge_share'
  | 'click_challenge_userinfo' | 'added_challenge_pick' | 'added_challenge_reply' | 'deleted_challenge_reply'
  | 'deleted_challenge_post' | 'added_challenge_post'
  // Auditions
  | 'click_audition_apply' | 'click_audition_share' | 'added_audition_bookmark' | 'deleted_audition_bookmark' | 'added_audition_qna'
  | 'added_audition_apply' | 'click_biz_audition' | 'added_biz_audition'
  // Profiles
  | `${'modify_enter' | 'modified'}_${'user_basic' | 'user_detail' | 'biz' | 'host'}` | 'added_profile_talk' | 'added_story_post'
  | 'click_biz_notice' | 'added_biz_notice'
  | 'click_profile_share' | 'click_profile_gift' | 'added_profile_gift' | 'added_profile_follow' | 'deleted_profile_follow'
  | 'click_story_info' | 'click_story_post_create' | 'verify_enter_phone_num' | 'verify_try_phone_num' | 'verified_phone_num'
  // Talks
  | 'added_talk_new_message'
  // Elections
  | `click_election_${'mission' | 'magazine' | 'share'}` | 'enter_vote_page' | `vote_request_step${1 | 2}` | `vote_${'success' | 'error'}`
  | `vote_phone_${'request' | 'error' | 'success'}`
  // The magazine
  | 'need_login_magazine_page' | 'enter_magazine_page' | 'added_magazine_like' | 'deleted_magazine_like' | 'added_magazine_reply'
  | 'deleted_magazine_reply' | 'click_magazine_share' | 'click_magazine_userinfo'
  // Missions
  | `mission_enter_${'user' | 'biz_host' | 'guest'}` | 'mission_reward'
  // Both shops
  | `need_login_shop_page_${'buy' | 'hostinfo' | 'qna' | 'history'}` | 'need_login_cashshop_page' | 'enter_cashshop_page'
  | 'click_shop_filter' | 'click_shop_history' | 'click_shop_info' | 'click_cash_shop_info' | 'click_hostinfo'
  | `click_${'shop' | 'cashshop'}_${'buy' | 'share'}` | 'added_shop_buy' | `added_${'shop' | 'cashshop'}_qna`
  | 'enter_payment_page' | 'try_payment' | `try_payment_${'success' | 'cancel' | 'error'}`;

/** What reports call the same when a guest does it, where they tell guests apart. */
export const guestNames: Partial<Record<EventName, string>> = {
  click_home_audition: 'click_home_audition_guest',
  click_home_curation: 'click_home_curation_guest',
  click_home_challenge_post: 'click_home_challenge_post_guest',
  click_home_chall_post_2nd: 'click_home_chall_post_guest_2nd',
  click_home_banner: 'click_home_banner_guest',
  click_home_mission: 'click_home_mission_guest',
  click_community_post: 'click_community_post_guest',
  click_challenge_banner: 'click_challenge_banner_guest',
  click_shop_banner: 'click_shop_banner_guest',
  click_challenge_info: 'click_challenge_info_guest',
  click_challenge_post: 'click_challenge_post_guest',
  click_shop_info: 'click_shop_info_guest',
  click_cash_shop_info: 'click_cash_shop_info_guest',
  ...Object.fromEntries(
    goals.flatMap((goal) => bannerTabs.map((tab) => [`click_${tab}_banner_${goal}`, `click_${tab}_banner_guest_${goal}`])),
  ),
};

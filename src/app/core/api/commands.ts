import { changes, command, form, type Lists, type Reply } from './command';
import type { MissionProgress } from '../mission';
import type { LoginAnswer } from '../session/account';
import type {
  AgencyReply, ApplicantRow, ApplicationReply, AuditionReply, BalanceReply, ChallengeReply, ChallengerRow, CountryReply,
  CreatedReply, ElectionReply, EntryReply, HostReply, KnownReply, MailReply, OrderReply, RecommendedPosts, ShopItemReply,
  SignUpReply, StoryReply, TalentReply, UserReply, VersionReply, VoteReply, VoteRequestReply,
} from './replies';
import * as ListRecords from './rows';

// Fields that several forms share
const company = [
  'masterid', 'uuid', 'email', 'name', 'photo', 'regnum', 'ceo', 'phone', 'address', 'authtype', 'platform', 'accttype',
] as const;
const audition = [
  'title', 'genre', 'photo', 'content', 'comment', 'enddate', 'guide1', 'guide2', 'mission1', 'mission2', 'mission3',
] as const;
const story = ['content', 'photo', 'hashtag', 'hidden', 'votestr', 'enddate'] as const;
const like = ['idx', 'acctid', 'nicknm', 'type', 'toacctid'] as const;
const comment = ['idx', 'acctid', 'nicknm', 'comment', 'toacctid', 'toidx'] as const;
const question = [...comment, 'hideflg?'] as const;

/** Everything that can be asked of the back end. Each entry becomes a method of `HttpSendProvider`. */
export const commands = {
  // Start-up, sign-up and sign-in
  send_version_check: command(2002, 'platform', 'version').returns<VersionReply>(),
  send_signup_usr: form(
    2030, 'masterid', 'uuid', 'email', 'nicknm', 'avatar', 'birth', 'country', 'authtype', 'platform', 'sex', 'accttype', 'genre', 'look',
    'friend',
  ).returns<SignUpReply>(),
  send_get_countrycd: command(2031).returns<CountryReply>(),
  send_signup_biz: form(2032, ...company).returns<SignUpReply>(),
  send_signup_host: form(2033, ...company).returns<SignUpReply>(),
  send_login: command(3001, 'acctid', 'accttype', 'timediff', 'devicecd').returns<LoginAnswer>(),
  send_check_firebase_uid: command(3002, 'masterid').orNothing().returns<KnownReply>(),
  send_naver_credential: command(3018, 'token').returns<Reply<{ token?: string }>>(),
  send_kakao_credential: command(3019, 'token').returns<Reply<{ token?: string }>>(),

  // Account records and profile edits
  send_check_nicknm: command(3020, 'nicknm', 'accttype'),
  send_profile_modify_usr: changes(
    3022, 'acctid', 'lang', 'phone', 'realnm', 'job', 'height', 'weight', 'location', 'special', 'career', 'military', 'photo', 'photo2',
  ),
  send_profile_account_usr: command(3023, 'acctid', 'myacctid').returns<UserReply>(),
  send_profile_account_biz: command(3024, 'acctid', 'bizacctid', 'accttype').returns<AgencyReply>(),
  send_notice_tab_list: command(3026, 'acctid').lists(ListRecords.NoticeTabRow),
  send_profile_modify_biz: changes(
    3027, 'acctid', 'name', 'photo', 'comment', 'genre', 'address', 'ceo', 'phone', 'regnum', 'homepage', 'year',
  ),
  send_gcm_token_reflect: command(3028, 'acctid', 'old_token', 'cur_token').orNothing(),
  send_profile_extra_usr: command(3029, 'acctid', 'usracctid', 'accttype').returns<TalentReply>(),
  send_profile_modify_usr_basic: changes(
    3030, 'acctid', 'avatar', 'nicknm', 'nicknm2', 'comment', 'birth', 'sex', 'country', 'look', 'genre', 'hashtag',
  ),
  send_profile_account_host: command(3031, 'acctid', 'targetid').returns<HostReply>(),
  send_profile_modify_host: changes(3032, 'acctid', 'name', 'photo', 'comment', 'genre', 'address', 'ceo', 'phone', 'regnum'),
  send_report: form(3033, 'acctid', 'nicknm', 'tagtype', 'tagid', 'tagname', 'comment', 'image'),
  send_delete_account_biz: command(3034, 'acctid', 'nicknm'),
  send_logout_account: command(3036, 'acctid'),
  send_delete_account_usr: command(3039, 'acctid', 'nicknm'),
  send_verify_email: command(3051, 'acctid', 'flag').orNothing(),
  send_delete_account_host: command(3054, 'acctid', 'nicknm'),
  send_check_attendance: command(3055, 'acctid', 'timediff').returns<Reply<{ attendcnt?: number }>>(),

  // People: search, scraps, fans, views and blocks
  send_artist_list: command(3038, 'genre', 'acctid').lists(ListRecords.ArtistRow),
  send_account_search_usr: command(3040, 'type', 'acctid', 'page', 'keyword').lists(ListRecords.UserListRow),
  send_account_search_biz: command(3041, 'acctid', 'page', 'keyword').lists(ListRecords.BizSearchRow),
  send_usr_scrap_biz: command(3042, 'acctid', 'fromacctid', 'flag'),
  send_biz_scrap_usr: command(3043, 'acctid', 'fromacctid', 'flag'),
  send_usr_scrap_list_biz: command(3044, 'acctid').rows(ListRecords.ScrapBizRow),
  send_biz_scrap_list_usr: command(3045, 'acctid').rows(ListRecords.ScrapUserRow),
  send_search_filter_usr: command(3046, 'acctid', 'genre', 'birth', 'sex', 'page').lists(ListRecords.FilterUserRow),
  send_usr_scrap_list_audition: command(3047, 'acctid').rows(ListRecords.MyAuditionRow),
  send_usr_scrap_audition: command(3048, 'acctid', 'fromidx', 'flag'),
  send_account_find_email_biz: command(3049, 'regnum').returns<Reply<{ email?: string }>>(),
  send_view_count: command(3050, 'acctid', 'targetid').orNothing(),
  send_acct_block: command(3052, 'acctid', 'targetid', 'targettype', 'statecd'),
  send_acct_block_list: command(3053, 'acctid').lists(ListRecords.AcctBlockRow),
  send_usr_scrap_usr: command(3060, 'acctid', 'fromacctid', 'flag'),
  send_usr_scrap_list_usr: command(3061, 'acctid').rows(ListRecords.ScrapUserRow),
  send_usr_scrap_list_myfan: command(3062, 'acctid').rows(ListRecords.UserListRow),

  // Auditions
  send_audition_create: form(3101, 'acctid', ...audition),
  send_audition_modify: changes(3102, 'idx', 'acctid', ...audition),
  send_audition_delete: command(3103, 'idx', 'acctid'),
  send_audition_info: command(3104, 'idx', 'acctid', 'accttype').returns<AuditionReply>(),
  send_audition_type_list: command(3105, 'type', 'acctid').rows(ListRecords.AuditionRow),
  send_audition_genre_list: command(3106, 'genre', 'acctid').rows(ListRecords.AuditionGenreRow),
  send_audition_active_list: command(3107, 'acctid').rows(ListRecords.ActiveAuditionRow),
  send_audition_biz_list: command(3108, 'acctid').rows(ListRecords.BizAuditionRow),
  send_audition_search: command(3109, 'acctid', 'page', 'keyword').lists(ListRecords.AuditionSearchRow),
  send_audition_close: command(3110, 'idx', 'acctid'),
  send_audition_biz_past_list: command(3111, 'acctid').rows(ListRecords.BizPastAuditionRow),
  send_audition_end_list: command(3112, 'acctid', 'page').rows(ListRecords.AuditionRow),
  send_audition_end_genre_list: command(3113, 'acctid', 'page', 'genre').rows(ListRecords.AuditionGenreRow),
  send_audition_join: form(
    3131, 'idx', 'acctid', 'nicknm', 'mission1', 'mission2', 'mission3', 'comment', 'genre', 'look', 'lang', 'hashtag', 'phone', 'job',
    'height', 'weight', 'location', 'special', 'career', 'military',
  ),
  send_audition_leave: command(3132, 'idx', 'acctid'),
  send_audition_member_list: command(3133, 'idx', 'acctid').returns<ApplicantRow[]>(),
  send_audition_member_info: command(3134, 'idx', 'acctid', 'applicantid').returns<ApplicationReply>(),
  send_audition_applicant_list: command(3135, 'acctid').rows(ListRecords.MyAuditionRow),
  send_qna_create: form(3141, ...question).returns<CreatedReply>(),
  send_qna_delete: command(3142, 'idx', 'acctid'),
  send_qna_list: command(3143, 'idx', 'acctid').rows(ListRecords.AuditionQnaRow),

  // Community stories
  send_post_create: form(3171, 'acctid', 'nicknm', 'genre', 'country', 'posttype', 'questioncnt', ...story),
  send_post_genre_list: command(3172, 'genre', 'acctid', 'page', 'country').lists(ListRecords.CommuPostRow),
  send_post_delete: command(3173, 'acctid', 'idx').taking('idx', 'acctid'),
  send_post_hashtag_list: command(3175, 'acctid', 'page', 'hashtag').lists(ListRecords.HashtagPostRow),
  send_post_modify: changes(3176, 'idx', 'acctid', ...story),
  send_post_like: form(3177, ...like),
  send_post_like_list: command(3178, 'idx', 'acctid').lists(ListRecords.LikerRow),
  send_my_post_list: command(3179, 'acctid', 'page').lists(ListRecords.PostRow),
  send_post_hashtag_rank_list: command(3180, 'acctid', 'genre').lists(ListRecords.HashtagRankRow),
  send_comment_create: form(3181, ...comment).returns<CreatedReply>(),
  send_comment_delete: command(3182, 'idx', 'acctid'),
  send_comment_list: command(3183, 'idx', 'acctid').rows(ListRecords.CommentRow),
  send_post_info: command(3185, 'acctid', 'idx').taking('idx', 'acctid').returns<StoryReply>(),
  send_post_fixed_list: command(3186, 'acctid').lists(ListRecords.CommuPostRow),
  send_my_post_fixed: command(3187, 'idx', 'acctid', 'flag'),
  send_my_post_fixed_list: command(3188, 'acctid').lists(ListRecords.PostRow),
  send_post_hot_list: command(3189, 'acctid', 'page').lists(ListRecords.PostRow),
  send_post_feed_list: command(3190, 'acctid', 'page').lists(ListRecords.PostRow),
  send_post_vote: command(3191, 'acctid', 'idx', 'vote'),

  // Challenges, survival rounds and challenge posts
  send_tournament_drop_list: command(3279, 'acctid', 'idx', 'round').lists(ListRecords.TourDropRow),
  send_tournament_round_post_list: command(3280, 'acctid', 'idx', 'round', 'page').lists(ListRecords.ClgPostRow),
  send_tournament_total_rank_list: command(3281, 'acctid', 'clgid').lists(ListRecords.TourTotalRankRow),
  send_tournament_rank_list: command(3287, 'acctid', 'idx', 'page').lists(ListRecords.TourRankRow),
  send_tournament_usr_list: command(3288, 'acctid', 'idx', 'round').returns<Lists<ChallengerRow>>(),
  send_challenge_info: command(3289, 'acctid', 'idx').returns<ChallengeReply>().knowing(366),
  send_challenge_list: command(3290, 'acctid', 'country').lists(ListRecords.ChallengeRow),
  send_clg_post_create: form(3291, 'idx', 'acctid', 'nicknm', 'country', 'content', 'photo', 'thumb', 'playtm?'),
  send_clg_post_delete: command(3292, 'acctid', 'idx').taking('idx', 'acctid'),
  send_clg_post_list: command(3293, 'idx', 'acctid', 'page', 'country').lists(ListRecords.ClgPostRow),
  send_clg_post_rank_list: command(3294, 'acctid', 'idx', 'country').lists(ListRecords.ClgRankRow),
  send_clg_post_modify: changes(3295, 'idx', 'acctid', 'content', 'photo', 'thumb', 'playtm'),
  send_clg_post_comment_create: form(3297, ...comment).returns<CreatedReply>(),
  send_clg_post_comment_delete: command(3298, 'idx', 'acctid'),
  send_clg_post_comment_list: command(3299, 'idx', 'acctid').rows(ListRecords.ClgCommentRow),
  send_clg_post_like: form(3300, ...like),
  send_clg_post_like_list: command(3501, 'idx', 'acctid').lists(ListRecords.LikerRow),
  send_clg_post_info: command(3502, 'acctid', 'idx').taking('idx', 'acctid').returns<EntryReply>(),
  send_my_clgpost_list: command(3503, 'acctid', 'page').lists(ListRecords.MyClgPostRow),
  send_recommend_clgpost_list: command(3504, 'acctid', 'type')
    .taking('type', 'acctid')
    .lists(ListRecords.RecoClgPostRow)
    .returns<RecommendedPosts>(),
  send_recommend_clgpost_list2: command(
    3506, 'acctid', 'page', 'seed',
  ).taking('seed', 'page', 'acctid').lists(ListRecords.RecoNextClgPostRow),

  // Highlights and agency notices
  send_highlight_create: form(3283, 'acctid', 'imgtype', 'imgdata', 'imgtxt'),
  send_highlight_delete: command(3284, 'idx', 'acctid'),
  send_highlight_list: command(3285, 'acctid').lists(ListRecords.HighlightRow),
  send_highlight_modify: changes(3286, 'idx', 'acctid', 'imgtype', 'imgdata', 'imgtxt'),
  send_notice_biz_create: form(3301, 'acctid', 'title', 'content', 'photo', 'accttype'),
  send_notice_biz_delete: command(3302, 'idx', 'acctid'),
  send_notice_biz_list: command(3303, 'acctid').lists(ListRecords.BizNoticeRow),
  send_notice_biz_modify: changes(3304, 'idx', 'acctid', 'title', 'content', 'photo'),

  // Content: notices, inquiries, banners, curations, magazine and ads
  send_notice_list: command(3401).lists(ListRecords.NoticeRow),
  send_cs_report: form(3402, 'acctid', 'nicknm', 'comment', 'image'),
  send_banner_list: command(3403, 'country').lists(ListRecords.BannerRow),
  send_etc_info_list: command(3404, 'genre').lists(ListRecords.CurationRow),
  send_biz_best_list: command(3405, 'acctid').lists(ListRecords.BestBizRow),
  send_user_hashtag_list: command(3406, 'acctid').returns<Lists<string>>(),
  send_clg_banner_list: command(3407, 'acctid', 'country').lists(ListRecords.TitledBannerRow),
  send_notice_tab_read: command(3408, 'acctid', 'targettype', 'targetid'),
  send_magazine_list: command(3409, 'acctid').lists(ListRecords.MagazineRow),
  send_magazine_like: form(3410, ...like),
  send_magazine_comment_create: form(3411, ...comment).returns<CreatedReply>(),
  send_magazine_comment_delete: command(3412, 'idx', 'acctid'),
  send_magazine_comment_list: command(3413, 'idx', 'acctid').rows(ListRecords.CommentRow),
  send_cashshop_banner_list: command(3420, 'acctid', 'country').lists(ListRecords.TitledBannerRow),
  send_ad_list: command(3421, 'acctid').lists(ListRecords.AdRow),
  send_ad_view_click: command(3422, 'acctid', 'idx', 'type').orNothing(),

  // Phone verification, talk messages, gifts and the mailbox
  send_req_phone_twilio: command(3450, 'uid', 'country', 'phone').orNothing(),
  send_verify_phone_twilio: form(3451, 'uid', 'phone', 'pincode'),
  send_chat_hide: command(3462, 'acctid', 'mainid', 'subid', 'collection_name'),
  send_sponsor: command(3470, 'acctid', 'targetid', 'targetnm', 'spamt', 'msg').returns<BalanceReply>(),
  send_sp_history_list: command(3471, 'acctid', 'page').lists(ListRecords.SpHistoryRow),
  send_sponsor_msg: command(3472, 'acctid', 'nicknm', 'targetid', 'targetnm', 'msg', 'photo', 'toidx'),
  send_sponsor_msg_list: command(3473, 'acctid', 'targetid', 'page').lists(ListRecords.SponsorMsgRow),
  send_postbox_recv: command(3480, 'acctid', 'idx').returns<BalanceReply>(),
  send_postbox_list: command(3481, 'acctid', 'page').lists(ListRecords.PostboxRow),
  send_postbox_info: command(3482, 'acctid', 'idx').returns<MailReply>(),

  // Points shop and missions
  send_shop_list: command(3601, 'acctid').lists(ListRecords.ShopRow),
  send_shop_info: command(3602, 'acctid', 'idx').returns<ShopItemReply>(),
  send_shop_sell_list_for_host: command(3603, 'acctid', 'idx').lists(ListRecords.ShopSellRow),
  send_shop_order_request: command(3604, 'acctid', 'shopid', 'priceoptidx').returns<BalanceReply>(),
  send_shop_cancel_request: command(3605, 'acctid', 'idx', 'priceoptidx', 'buyidx'),
  send_shop_order_confirm_for_host: command(3606, 'acctid', 'buyidx', 'type').returns<BalanceReply>(),
  send_shop_order_cancel_for_host: command(3607, 'acctid', 'buyidx').returns<BalanceReply>(),
  send_shop_review_list: command(3610, 'acctid', 'idx', 'page').rows(ListRecords.ShopReviewRow),
  send_shop_review_create: form(3611, 'idx', 'acctid', 'nicknm', 'comment', 'photo'),
  send_shop_review_delete: command(3612, 'acctid', 'idx'),
  send_shop_qna_list: command(3615, 'acctid', 'idx', 'page').rows(ListRecords.ShopQnaRow),
  send_shop_qna_create: form(3616, ...question).returns<CreatedReply>(),
  send_shop_qna_delete: command(3617, 'acctid', 'idx'),
  send_shop_buy_history_for_user: command(3620, 'acctid').lists(ListRecords.ShopBuyRow),
  send_instant_mission_list: command(3701, 'acctid').lists(ListRecords.InstantMissionRow).returns<MissionProgress>(),
  send_instant_mission_reward: command(3702, 'acctid', 'os', 'rewardtype', 'reward_cd'),

  // Store and payment
  send_cashshop_list: command(3801, 'acctid').lists(ListRecords.CashShopRow),
  send_cashshop_info: command(3802, 'acctid', 'idx').returns<ShopItemReply>(),
  send_cashshop_sell_list_for_host: command(3803, 'acctid', 'idx').lists(ListRecords.CashShopSellRow),
  send_cashshop_pay_request: command(
    3804, 'acctid', 'shopid', 'priceoptidx', 'realnm', 'address', 'zipcode', 'phone', 'reserved', 'shoptype',
    'spamt',
  ).returns<OrderReply>(),
  send_cashshop_cancel_request: command(3805, 'acctid', 'idx', 'priceoptidx', 'buyidx', 'pgidx', 'refundcmt'),
  send_cashshop_order_confirm_for_host: command(3806, 'acctid', 'buyidx', 'orderstate', 'shipnum', 'reserved'),
  send_cashshop_order_cancel_for_host: command(3807, 'acctid', 'buyidx', 'pgidx', 'orderstate', 'refundcmt').returns<BalanceReply>(),
  send_cashshop_review_list: command(3810, 'acctid', 'idx', 'page').rows(ListRecords.CashShopReviewRow),
  send_cashshop_review_create: form(3811, 'idx', 'acctid', 'nicknm', 'comment', 'photo', 'rating'),
  send_cashshop_qna_list: command(3815, 'acctid', 'idx', 'page').rows(ListRecords.ShopQnaRow),
  send_cashshop_qna_create: form(3816, ...question).returns<CreatedReply>(),
  send_cashshop_qna_delete: command(3817, 'acctid', 'idx'),
  send_cashshop_buy_history_for_user: command(3820, 'acctid').lists(ListRecords.CashShopBuyRow),
  send_cashshop_pay_confirm: command(
    3822, 'acctid', 'shopid', 'priceoptidx', 'pgidx', 'pgcost', 'spamt', 'pginfo', 'buyidx',
  ).returns<BalanceReply>(),
  send_cashshop_pay_state: command(3823, 'acctid', 'shopid', 'pgidx', 'buyidx', 'log').orNothing(),

  // Fan elections
  send_election_list: command(3901, 'acctid').lists(ListRecords.ElectionRow),
  send_election_info: command(3902, 'acctid', 'idx').returns<ElectionReply>(),
  send_vote_request: command(3903, 'acctid', 'idx', 'uuid', 'phone').returns<VoteRequestReply>(),
  send_vote_confirm: command(3904, 'acctid', 'idx', 'uuid', 'phone', 'device', 'token', 'vote_cast', 'email').returns<VoteReply>(),
};

export type Commands = typeof commands;

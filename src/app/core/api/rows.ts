import { layout } from './layout';

/*
 * The lists of the back end, column by column, as it sends them. Each command names its own.
 */

/** A blocked account. */
export const AcctBlockRow = layout('acctid', 'type', 'name');
/** One of the agency's auditions in progress. */
export const ActiveAuditionRow = layout('idx', 'photo', 'title', 'enddate', 'genre', 'comment', 'scrapcnt');
/** An ad. */
export const AdRow = layout('idx', 'adtype', 'image', 'url');
/** A user shown as an artist. */
export const ArtistRow = layout('acctid', 'nicknm', 'avatar', 'genre', 'update');
/** An audition in a category list. */
export const AuditionGenreRow = layout(
  'idx', 'acctid', 'photo', 'title', 'enddate', 'comment', 'name', 'scrapcnt', 'statecd',
);
/** A question or answer on an audition. */
export const AuditionQnaRow = layout(
  'idx', 'acctid', 'nicknm', 'comment', 'hideflg', 'toidx', 'toacctid', 'createddate', 'avatar',
);
/** An audition of the new, hot or ended lists. */
export const AuditionRow = layout(
  'idx', 'acctid', 'photo', 'title', 'genre', 'enddate', 'statecd', 'authflg', 'comment', 'name', 'scrapcnt',
);
/** An audition found by keyword. */
export const AuditionSearchRow = layout('idx', 'acctid', 'name', 'genre', 'photo', 'title', 'enddate');
/** A home banner. */
export const BannerRow = layout('image', 'url', 'type', 'image_en');
/** A recommended agency. */
export const BestBizRow = layout('acctid', 'name', 'photo', 'genre', 'update');
/** An open audition on an agency's profile. */
export const BizAuditionRow = ActiveAuditionRow;
/** An agency or host notice. */
export const BizNoticeRow = layout('idx', 'title', 'photo', 'content', 'createddate');
/** A closed audition on an agency's profile. */
export const BizPastAuditionRow = ActiveAuditionRow;
/** An agency found by keyword. */
export const BizSearchRow = BestBizRow;
/** An election candidate. */
export const CandidateRow = layout('idx', 'name', 'name_en', 'image', 'aliveflg');
/** One of the user's store orders. */
export const CashShopBuyRow = layout(
  'shopid', 'orderstate', 'priceopt', 'createddate', 'updateddate', 'title', 'buyidx', 'mainimg', 'title_en',
  'realnm', 'address', 'zipcode', 'phone', 'shipnum', 'reserve', 'reserved', 'pgidx', 'pgcost', 'pginfo',
  'refundcmt',
);
/** A store review. */
export const CashShopReviewRow = layout('idx', 'acctid', 'nicknm', 'photo', 'comment', 'date', 'avatar', 'rating');
/** A store item. */
export const CashShopRow = layout(
  'idx', 'hostid', 'hostnm', 'price', 'mainimg', 'title', 'createdate', 'title_en', 'price_old', 'reviewcnt',
  'qnacnt', 'viewcnt', 'shoptype', 'category', 'rating',
);
/** An order of one of the host's store items. */
export const CashShopSellRow = layout(
  'buyidx', 'acctid', 'nicknm', 'orderstate', 'priceopt', 'createddate', 'updateddate', 'avatar', 'realnm',
  'address', 'zipcode', 'phone', 'shipnum', 'reserve', 'reserved', 'pgidx', 'pgcost', 'pginfo', 'refundcmt',
);
/** A challenge. */
export const ChallengeRow = layout(
  'idx', 'photo', 'startdate', 'enddate', 'type', 'cnt', 'title', 'photo_en', 'title_en', 'clgtype', 'tround',
  'tstate', 'reviewflg',
);
/** A challenge post comment. */
export const ClgCommentRow = layout('idx', 'acctid', 'nicknm', 'comment', 'toidx', 'toacctid', 'ddate', 'avatar');
/** A challenge post. */
export const ClgPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'avatar', 'reply', 'playtm',
);
/** A challenge post in the ranking. */
export const ClgRankRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'rank', 'avatar', 'reply',
  'playtm', 'thumb',
);
/** A comment on a story or a magazine article. */
export const CommentRow = ClgCommentRow;
/** A story on the community tab. */
export const CommuPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'hashtag', 'content', 'createddate', 'genre', 'like', 'likeflg', 'reply',
  'avatar', 'hidden', 'posttype', 'votestr', 'votenum', 'voteflg', 'enddate',
);
/** A curation card. */
export const CurationRow = layout('image', 'title', 'content', 'url', 'name', 'genre', 'enddate', 'idx');
/** An election. */
export const ElectionRow = layout(
  'idx', 'title', 'title_en', 'image', 'image_en', 'startdate', 'enddate', 'voteflg', 'datestring', 'datestring_en',
  'title_jp', 'datestring_jp',
);
/** A user found by the search filter. */
export const FilterUserRow = layout('acctid', 'nicknm', 'avatar', 'update');
/** A story found by hashtag or keyword (no hashtag column). */
export const HashtagPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'genre', 'content', 'createddate', 'like', 'likeflg', 'reply', 'avatar',
  'hidden', 'posttype', 'votestr', 'votenum', 'voteflg', 'enddate',
);
/** A trending hashtag. */
export const HashtagRankRow = layout('cnt', 'hashtag');
/** A highlight. */
export const HighlightRow = layout('idx', 'imgtype', 'imgdata', 'imgtxt', 'date');
/** The server's progress of one mission. */
export const InstantMissionRow = layout('eventid', 'type', 'progresscnt', 'endcnt');
/** An account that liked or picked. */
export const LikerRow = layout('acctid', 'nicknm', 'avatar');
/** A magazine article. */
export const MagazineRow = layout(
  'idx', 'title', 'title_en', 'thumb', 'thumb_en', 'image', 'image_en', 'video', 'video_en', 'video_loc', 'date',
  'yt_url', 'yt_loc', 'likecnt', 'likeflg', 'commentcnt',
);
/** An audition the user applied to or scrapped. */
export const MyAuditionRow = layout('idx', 'title', 'photo', 'enddate', 'name', 'genre', 'comment', 'scrapcnt');
/** One of an account's challenge posts. */
export const MyClgPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'clgidx', 'clgtitle', 'reply',
  'avatar', 'playtm', 'thumb',
);
/** An app notice. */
export const NoticeRow = layout('title', 'comment', 'image', 'date');
/** A notification. */
export const NoticeTabRow = layout(
  'idx', 'tagtype', 'tagid', 'tagname', 'tagimg', 'date', 'tagext', 'readflg', 'tabtype',
);
/** A story. */
export const PostRow = CommuPostRow;
/** A mailbox item. */
export const PostboxRow = layout(
  'idx', 'rewardtype', 'senderid', 'sendernm', 'itemcd', 'itemcnt', 'params', 'createddate', 'msg',
);
/** A recommended challenge post. */
export const RecoClgPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'types', 'avatar', 'reply',
  'clgidx', 'clgtitle', 'playtm', 'thumb',
);
/** A recommended challenge post of the viewer's next page. */
export const RecoNextClgPostRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'avatar', 'reply', 'clgidx',
  'clgtitle',
);
/** An agency the user scrapped. */
export const ScrapBizRow = layout('acctid', 'name', 'photo', 'updateddate');
/** A user in a scrap or star list. */
export const ScrapUserRow = layout('acctid', 'nicknm', 'avatar', 'genre', 'updateddate');
/** One of the user's points-shop orders. */
export const ShopBuyRow = layout(
  'shopid', 'orderstate', 'priceopt', 'createddate', 'updateddate', 'title', 'buyidx', 'mainimg', 'title_en',
);
/** A question or answer on a shop or store item. */
export const ShopQnaRow = AuditionQnaRow;
/** A points-shop review. */
export const ShopReviewRow = layout('idx', 'acctid', 'nicknm', 'photo', 'comment', 'date', 'avatar');
/** A points-shop item. */
export const ShopRow = layout(
  'idx', 'hostid', 'hostnm', 'price', 'mainimg', 'title', 'createdate', 'title_en', 'price_old', 'reviewcnt',
  'qnacnt', 'viewcnt',
);
/** An application for one of the host's points-shop items. */
export const ShopSellRow = layout(
  'buyidx', 'acctid', 'nicknm', 'orderstate', 'priceopt', 'createddate', 'updateddate', 'avatar',
);
/** A star-piece ledger entry. */
export const SpHistoryRow = layout(
  'targetid', 'targetnm', 'statecd', 'rewardtype', 'spdeltaamt', 'params', 'createddate', 'msg',
);
/** A message between a giver and a user. */
export const SponsorMsgRow = layout(
  'idx', 'acctid', 'nicknm', 'toidx', 'toacctid', 'tonicknm', 'msg', 'photo', 'createddate', 'avatar',
);
/** A banner with title and text. */
export const TitledBannerRow = layout('image', 'url', 'type', 'title', 'content', 'image_en');
/** A survival dropout. */
export const TourDropRow = layout('acctid', 'drop_round', 'upload_state', 'rank_prev', 'avatar', 'nicknm', 'postid');
/** A challenge post in the survival ranking. */
export const TourRankRow = layout(
  'idx', 'acctid', 'nicknm', 'photo', 'content', 'createddate', 'like', 'likeflg', 'rank', 'avatar', 'reply',
  'rank_prev', 'like_prev', 'thumb',
);
/** A challenger in the total-picks ranking. */
export const TourTotalRankRow = layout('clgid', 'acctid', 'nicknm', 'postid', 'total_like', 'ranking', 'avatar');
/** A user found by search, or a fan. */
export const UserListRow = ArtistRow;

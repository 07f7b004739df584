/** Fields that hold a number wherever they stand, in rows and in commands. */
const numeric = [
  'acctid', 'active', 'adtype', 'aliveflg', 'applicantid', 'applycnt', 'attendcnt', 'attendflg', 'authflg', 'authtype',
  'bizacctid', 'buyidx', 'category', 'clgid', 'clgidx', 'clgtype', 'cnt', 'commentcnt', 'deleted', 'drop_round', 'emailflg',
  'endcnt', 'eventid', 'fromacctid', 'fromidx', 'hidden', 'hideflg', 'hostid', 'idx', 'imgtype', 'itemcnt', 'joinflg', 'joinnum',
  'like', 'like_prev', 'likecnt', 'likeflg', 'myacctid', 'orderstate', 'os', 'page', 'platform', 'playtm', 'postid', 'posttype',
  'price', 'price_old', 'priceoptidx', 'progresscnt', 'qnacnt', 'questioncnt', 'rank', 'rank_prev', 'ranking', 'rating',
  'readflg', 'reply', 'reviewcnt', 'reviewflg', 'rewardtype', 'round', 'scrapcnt', 'scrapflg', 'seed', 'sellcnt', 'senderid',
  'shipfee', 'shopid', 'shoptype', 'spamt', 'spdeltaamt', 'tabtype', 'tagtype', 'targetid', 'timediff', 'toacctid', 'toidx',
  'total_like', 'tround', 'tstate', 'upload_state', 'usracctid', 'usrscrapflg', 'version', 'video_loc', 'viewcnt', 'vote',
  'voteflg',
] as const;
type Numeric = (typeof numeric)[number];

/** Fields that one list or command writes as a number and another as text. */
type Either =
  | 'birth' | 'flag' | 'genre' | 'height' | 'lat' | 'lng' | 'pgcost' | 'phoneflg' | 'sex' | 'tagid' | 'targettype' | 'type' | 'weight' | 'year';

/** One of an item's prices: the key and the name of the option, what it costs, and what it cost before. */
export type PriceOption = readonly [key: number, name: string, price: number, before?: number];

/** What a field of the back end holds. Names mean the same in every row and every command. */
export type FieldType<K> = string extends K ? unknown : K extends Numeric ? number : K extends Either ? string | number : K extends 'priceopt' ? PriceOption : string;

export type Fields<K extends string> = { [P in K]: FieldType<P> };

const numbers = new Set<string>(numeric);

/** What stands in a field of which the back end says nothing. */
export const emptyField = (name: string) => (name === 'priceopt' ? [0, '', 0] : numbers.has(name) ? 0 : '');

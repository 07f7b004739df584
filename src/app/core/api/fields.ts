/** Fields that hold a number wherever they stand, in rows and in commands. */
const numeric = [
  'acctid', 'adtype', 'aliveflg', 'applicantid', 'applycnt', 'authflg', 'authtype', 'bizacctid', 'buyidx', 'category', 'clgid', 'clgidx',
  'clgtype', 'cnt', 'commentcnt', 'drop_round', 'endcnt', 'eventid', 'fromacctid', 'fromidx', 'hidden', 'hideflg',
  'hostid', 'idx', 'imgtype', 'itemcnt', 'joinflg', 'like', 'like_prev', 'likecnt', 'likeflg', 'myacctid', 'orderstate', 'os',
  'page', 'platform', 'playtm', 'postid', 'posttype', 'price', 'price_old', 'priceoptidx', 'progresscnt', 'qnacnt', 'questioncnt',
  'rank', 'rank_prev', 'ranking', 'rating', 'readflg', 'reply', 'reviewcnt', 'reviewflg', 'rewardtype', 'round',
  'scrapcnt', 'scrapflg', 'seed', 'senderid', 'shopid', 'shoptype', 'spamt', 'spdeltaamt', 'tabtype', 'tagtype', 'targetid',
  'timediff', 'toacctid', 'toidx', 'total_like', 'tround', 'tstate', 'upload_state', 'usracctid', 'usrscrapflg', 'version',
  'viewcnt', 'vote', 'voteflg',
] as const;
type Numeric = (typeof numeric)[number];

/** Fields that one list or command writes as a number and another as text. */
type Either = 'birth' | 'flag' | 'genre' | 'height' | 'pgcost' | 'sex' | 'tagid' | 'type' | 'weight' | 'year';

/** What a field of the back end holds. Names mean the same in every row and every command. */
export type FieldType<K> = K extends Numeric ? number : K extends Either ? string | number : string;

export type Fields<K extends string> = { [P in K]: FieldType<P> };

const numbers = new Set<string>(numeric);

/** What stands in a field of which the back end says nothing. */
export const emptyField = (name: string) => (numbers.has(name) ? 0 : '');

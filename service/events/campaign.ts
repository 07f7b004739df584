import type { Db } from '../base/database';
import { daysFrom, seoul } from '../base/seoul';

/** A mission campaign, from the time when it began to the end of its last day. */
export type Campaign = { idx: number; startdate: string; enddate: string };

/** How many days it takes. */
const length = 21;

/** How many missions each level takes, and how many people it rewards. */
export const goalcount = [3, 4, 5];
export const maxcount = [100, 50, 20];
/** In English, and in Korean. */
export const banner = 'banner-support-en.jpg,banner-support-ko.jpg';

const words = {
  comment: `출석하고, 댓글을 남기고, 픽하세요. 미션 하나를 끝낼 때마다 1포인트가 쌓여요.
포인트가 모이면 응원할 아티스트를 골라 주세요. 응원은 팬들이 직접 보러 갈 수 있는 곳에 걸려요.`,
  comment_en: `Check in, leave a comment, give your picks: every finished mission is a point.
With enough points you choose an artist to support, and the support hangs where fans can go and see it.`,
  comment2: `1단계 · 카페 열두 곳의 컵홀더
2단계 · 지하철역 포스터
3단계 · 광장 전광판 1분`,
  comment2_en: `Level 1 · cup sleeves in twelve cafés
Level 2 · a poster in a metro station
Level 3 · a minute on the big screen`,
};

/** Answers its number. */
export const beginCampaign = (db: Db, from: Date) =>
  db.insert('campaign', { startdate: seoul(from), enddate: daysFrom(from, length).slice(0, 10) });

/** The one that runs now, if any. */
export const campaignOf = (db: Db, now: Date) =>
  db.get<Campaign>`select * from campaign where enddate >= ${seoul(now).slice(0, 10)} order by idx desc`;

/** What the version check tells of it. */
export const announced = (db: Db, now: Date) => {
  const campaign = campaignOf(db, now);
  return campaign ? { active: 1, date: campaign.enddate, image: banner, maxcount, goalcount, ...words } : {};
};

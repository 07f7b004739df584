import { reasons } from '@app/core/mail';
import { applicationState, orderState } from '@app/core/order';
import { several } from '../base/forms';
import { seoul } from '../base/seoul';
import { notify } from '../inbox/notify';
import { post } from '../inbox/mailbox';
import { sender } from '../people/people';
import { switches } from '../start';
import { done, gone, pageFrom, refuse, type Topic } from '../topic';
import { talkAboutItems } from './demo/talk';
import { type Item, itemOf, type Shop } from './items';
import { ordersOf } from './orders';

const incomplete = refuse(400);

/** A notification: somebody has reviewed an item of the store. */
const reviewed = 89;

/** Where an order stands once there is something to say about it. */
const experienced = { shop: [applicationState.used], cashshop: [orderState.paid, orderState.ready, orderState.over] };

type Form = { idx?: unknown; acctid?: unknown; comment?: unknown; photo?: unknown; rating?: unknown };

/** What buyers say about items. Their numbers are the same in both shops, which delete them with one command. */
export const itemReviews: Topic = {
  tables: `
    create table itemreview (
      idx integer primary key autoincrement,
      itemidx integer not null,
      acctid integer not null,
      comment text not null,
      photo text not null default '',
      rating integer not null default 0,
      date text not null,
      deleted integer not null default 0,
      rewarded integer not null default 1
    );
    create index itemreview_item on itemreview (itemidx);
    create view shownreview as
      select r.*, nicknm, avatar from itemreview r join member m on m.acctid = r.acctid where deleted = 0;
  `,

  seed: ({ db, now }) => talkAboutItems(db, now()),

  commands: (service) => {
    const { db, now } = service;
    const reviews = (place: Shop, idx: unknown, page: unknown) =>
      db.all`select r.* from shownreview r join shopitem i on i.idx = itemidx and place = ${place}
        where itemidx = ${Number(idx)} order by r.date desc, r.idx desc ${pageFrom(Number(page))}`;

    const ordered = ({ idx, place }: Item, acctid: number) => ordersOf(db, place, acctid)
      .filter(({ shopid, orderstate }) => shopid === idx && experienced[place].includes(orderstate)).length;

    const write = (place: Shop, form: Form) =>
      db.transaction(() => {
        const { acctid } = sender(db, Number(form.acctid));
        const item = itemOf(db, place, form.idx);
        const orders = item && ordered(item, acctid);
        if (!orders) return gone;
        const comment = String(form.comment ?? '').slice(0, 2000);
        if (!comment) return incomplete;
        const rating = Math.min(5, Math.max(0, Math.round(Number(form.rating)) || 0));
        // Once for each order: whoever deletes a review and writes another one has had it already.
        const { rewards } = db.get<{ rewards: number }>`
          select count(*) as rewards from itemreview where itemidx = ${item.idx} and acctid = ${acctid} and rewarded`!;
        const rewarded = Number(place === 'cashshop' && rewards < orders);
        const idx = db.insert('itemreview', { itemidx: item.idx, acctid, comment, photo: several(form.photo), rating, date: seoul(now()), rewarded });
        if (rewarded) post(service, acctid, { rewardtype: reasons.team, itemcnt: switches.reviewReward, msg: item.title });
        if (place === 'cashshop') {
          notify(service, item.hostid, { tagtype: reviewed, tagid: item.idx, tagname: item.title, tagimg: item.mainimg });
        }
        return { ...done, idx };
      });

    return {
      send_shop_review_list: ({ idx, page }) => reviews('shop', idx, page),
      send_cashshop_review_list: ({ idx, page }) => reviews('cashshop', idx, page),
      send_shop_review_create: (form) => write('shop', form),
      send_cashshop_review_create: (form) => write('cashshop', form),
      send_shop_review_delete: ({ acctid, idx }) => {
        const author = db.find<{ acctid: number }>('itemreview', Number(idx))?.acctid;
        // The writer's other phone was faster.
        if (!author) return done;
        if (author !== sender(db, Number(acctid)).acctid) return gone;
        db.update('itemreview', Number(idx), { deleted: 1 });
        return done;
      },
    };
  },
};

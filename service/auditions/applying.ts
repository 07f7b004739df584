import { sql } from '../base/database';
import { several, written } from '../base/forms';
import { seoul } from '../base/seoul';
import { notify } from '../inbox/notify';
import { approved, sender } from '../people/people';
import { done, gone, refuse, type Topic } from '../topic';
import { auditionOf, auditions, isOpen } from './auditions';

const incomplete = refuse(400);
const notAllowed = refuse(403);
const appliedBefore = refuse(409);

/** A notification: somebody has applied for the audition. */
const applied = 23;

/** What an application carries: the profile as it is now, and an answer to each mission. */
const columns = {
  nicknm: String, mission1: String, mission2: several, mission3: String, comment: String, genre: String, look: String,
  lang: String, hashtag: String, phone: String, job: String, height: Number, weight: Number, location: String,
  special: String, career: String, military: String,
};

const missions = ['mission1', 'mission2', 'mission3'] as const;

/** What performers do: applying to auditions, and keeping them in mind. */
export const applying: Topic = {
  tables: `
    create table auditionscrap (
      idx integer not null,
      acctid integer not null,
      date text not null,
      primary key (idx, acctid)
    ) without rowid;
    create table application (
      idx integer not null,
      acctid integer not null,
      date text not null,
      form text not null,
      primary key (idx, acctid)
    ) without rowid;
  `,

  commands: (service) => {
    const { db, now } = service;
    return {
      send_audition_join: (form) => {
        const { acctid, accttype, authflg, nicknm } = sender(db, form['acctid']);
        const audition = auditionOf(db, form['idx']);
        if (!audition || !isOpen(audition, now())) return gone;
        if (accttype !== 'usr' || authflg !== approved) return notAllowed;
        const application = written(columns, form);
        if (missions.some((mission) => audition[mission] && !application[mission])) return incomplete;
        const { changes } = db.run`
          insert or ignore into application values (${audition.idx}, ${acctid}, ${seoul(now())}, ${JSON.stringify(application)})`;
        if (!changes) return appliedBefore;
        const { idx, title, photo } = audition;
        notify(
          service,
          audition.acctid,
          { tagtype: applied, tagid: idx, tagname: title, tagimg: photo, tagext: nicknm },
          { type: 'audition', id: idx, title, body: nicknm },
        );
        return done;
      },

      send_audition_leave: ({ idx, acctid }) => {
        const audition = auditionOf(db, idx);
        if (!audition || !isOpen(audition, now())) return gone;
        db.run`delete from application where idx = ${idx} and acctid = ${sender(db, acctid).acctid}`;
        return done;
      },

      /** Only open auditions are kept in mind; any can be let go of. */
      send_usr_scrap_audition: ({ acctid, fromidx, flag }) => {
        const me = sender(db, acctid);
        if (flag === 'D') db.run`delete from auditionscrap where idx = ${fromidx} and acctid = ${me.acctid}`;
        else {
          const audition = auditionOf(db, fromidx);
          if (me.accttype !== 'usr' || !audition || !isOpen(audition, now())) return gone;
          db.run`insert or ignore into auditionscrap values (${fromidx}, ${me.acctid}, ${seoul(now())})`;
        }
        return done;
      },

      /** What was kept or applied for last comes first. */
      send_usr_scrap_list_audition: ({ acctid }) => {
        const kept = sql`(select date from auditionscrap where idx = au.idx and acctid = ${acctid})`;
        return auditions(db, sql`${kept} is not null order by ${kept} desc`);
      },
      send_audition_applicant_list: ({ acctid }) => {
        const joined = sql`(select date from application where idx = au.idx and acctid = ${acctid})`;
        return auditions(db, sql`${joined} is not null order by ${joined} desc`);
      },
    };
  },
};

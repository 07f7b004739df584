import { auditionState } from '@app/core/audition';
import { several, written } from '../base/forms';
import type { Db } from '../base/database';
import { isDay, seoul } from '../base/seoul';
import { notify } from '../inbox/notify';
import { approved, member, sender, toBeChanged } from '../people/people';
import { forget } from '../people/reactions';
import { handIn } from '../people/reviews';
import { done, gone, refuse, StatusError, type Topic } from '../topic';
import { type Audition, auditionOf } from './auditions';

const incomplete = refuse(400);
const notAllowed = refuse(403);
const notYours = 403;

/** Notifications: the organizers have changed the audition, or cancelled it. */
const [changed, cancelled] = [24, 25];

/** How the fields that agencies write are stored. */
const columns = {
  title: String, genre: Number, photo: several, content: String, comment: String, enddate: String, guide1: String,
  guide2: String, mission1: String, mission2: String, mission3: String,
};

const required = ['title', 'photo', 'content', 'comment', 'enddate', 'guide1', 'guide2'] as const;

type Snapshot = Record<string, string | number>;

/** The audition, when this agency posted it. */
const own = (db: Db, acctid: number, idx: number): Audition | undefined => {
  const audition = auditionOf(db, idx);
  return audition?.acctid === sender(db, acctid).acctid ? audition : undefined;
};

/** What agencies do: posting, changing and closing auditions, and reading what applicants send. */
export const casting: Topic = {
  tables: '',

  commands: (service) => {
    const { db, now } = service;
    const applicantsOf = (acctid: number, idx: number) => {
      if (!own(db, acctid, idx)) throw new StatusError(notYours);
      return db.all<{ acctid: number; date: string; form: string }>`
        select acctid, date, form from application where idx = ${idx} order by date desc`;
    };

    const today = () => seoul(now()).slice(0, 10);
    const isToCome = (day = '') => isDay(day) && day >= today();

    const tellApplicants = ({ acctid, idx: tagid, title: tagname, photo: tagimg }: Audition, tagtype: number) => {
      for (const applicant of applicantsOf(acctid, tagid)) notify(service, applicant.acctid, { tagtype, tagid, tagname, tagimg });
    };

    return {
      send_audition_create: (form) => {
        const { acctid, accttype, authflg } = sender(db, form['acctid']);
        if (accttype !== 'biz' || authflg !== approved) return notAllowed;
        const audition = written(columns, form);
        if (required.some((field) => !audition[field]) || !isToCome(audition.enddate)) return incomplete;
        const idx = db.insert('audition', { ...audition, acctid, createddate: seoul(now()) });
        handIn(service, 'audition', idx);
        return { ...done, idx };
      },

      /** One that the office wants changed is handed in again. */
      send_audition_modify: (form) => {
        const changes = written(columns, form);
        if (!Object.keys(changes).length) return done;
        const audition = own(db, form['acctid'], form['idx']);
        if (!audition) return gone;
        if (required.some((field) => changes[field] === '') || !isToCome(changes.enddate ?? today())) return incomplete;
        db.update('audition', audition.idx, changes);
        tellApplicants({ ...audition, ...changes }, changed);
        if (audition.authflg === toBeChanged) handIn(service, 'audition', audition.idx);
        return done;
      },

      send_audition_close: ({ idx, acctid }) => {
        if (!own(db, acctid, idx)) return gone;
        db.run`update audition set statecd = ${auditionState.closed} where idx = ${idx}`;
        return done;
      },

      send_audition_delete: ({ idx, acctid }) => {
        // The agency's other phone was faster.
        if (!auditionOf(db, idx)) return done;
        const audition = own(db, acctid, idx);
        if (!audition) return gone;
        tellApplicants(audition, cancelled);
        db.run`delete from audition where idx = ${idx}`;
        db.run`delete from application where idx = ${idx}`;
        db.run`delete from auditionscrap where idx = ${idx}`;
        forget(db, 'audition', idx);
        return done;
      },

      send_audition_member_list: ({ idx, acctid }) =>
        applicantsOf(acctid, idx).flatMap(({ acctid: applicant, date }) => {
          const one = member(db, applicant);
          return one ? [{ acctid: applicant, nicknm: one.nicknm, avatar: one.avatar, genre: one['genre'], date }] : [];
        }),

      /** The application as it was sent, and who the applicant is now. */
      send_audition_member_info: ({ idx, acctid, applicantid }) => {
        const application = applicantsOf(acctid, idx).find((one) => one.acctid === Number(applicantid));
        const one = member(db, applicantid);
        if (!application || !one) return gone;
        const { masterid: uid, realnm, birth, sex, country, avatar, photo, authflg, nicknm } = one;
        const sent: Snapshot = JSON.parse(application.form);
        return { ...done, ...sent, acctid: one.acctid, nicknm, uid, realnm, birth, sex, country, avatar, photo, authflg };
      },
    };
  },
};

import { several, written } from '../base/forms';
import { type Db, sql } from '../base/database';
import { seoul } from '../base/seoul';
import { tellFans } from '../inbox/notify';
import { approved, sender, touch } from '../people/people';
import { forget, like, type Said, say, unsay } from '../people/reactions';
import { done, gone, refuse, type Service, type Topic } from '../topic';
import { openChallenge, unavailable, uploadState } from './challenges';
import { entries, type Entry } from './entries';
import { uploading, voting } from './rounds';

const notDeleted = refuse(343);
const notUploaded = refuse(344);
const notPicked = refuse(346);
const notChanged = refuse(347);
const notAllowed = refuse(403);
const incomplete = refuse(400);

const mayUpload = 1;

/** A notification: one's star takes part in a challenge. */
const takesPart = 53;

const entryOf = (db: Db, idx: number) => db.get<Entry>`select idx, clgidx, round, acctid, photo from entry where idx = ${idx}`;
const authorOf = (db: Db, idx: number) => entryOf(db, idx)?.acctid;

/** How the fields that authors write are stored. */
const columns = { content: String, photo: several, playtm: Number, thumb: String };

/** Up to three photos, or one video. */
const suits = (photo: string, type: number) =>
  (type === 2 ? /^[\w-]+\.mp4$/ : /^[\w-]+\.jpg(,[\w-]+\.jpg){0,2}$/).test(photo);

/** Whether an entry's round is in a stage. What isn't part of a survival challenge has none, and is never locked. */
const isIn = (service: Service, { clgidx, round }: Entry, stage: number) => {
  const challenge = openChallenge(service, clgidx);
  if (challenge) return !challenge.round || (challenge.round.round === round && challenge.tstate === stage);
  return !service.db.get`select 1 from clground where clgidx = ${clgidx}`;
};

type OpenChallenge = NonNullable<ReturnType<typeof openChallenge>>;

/** A survival challenge is entered round by round, while there is room, by those who have come so far. */
const isOpenTo = (db: Db, acctid: number, { idx, round, tstate, reviewflg, recruitflg }: OpenChallenge) => {
  if (!round) return true;
  const { entered } = db.get<{ entered: number }>`
    select count(*) as entered from entry where clgidx = ${idx} and round = ${round.round}`!;
  const isInvited = reviewflg !== 3 || recruitflg === 1;
  return tstate === uploading && entered < round.maxusr && isInvited && uploadState(db, round, acctid) === mayUpload;
};

/** Entering a challenge, and what people do with entries. */
export const entering: Topic = {
  tables: '',

  commands: (service) => {
    const { db, now } = service;
    return {
      /** Whoever has an approved profile enters while the challenge is open. */
      send_clg_post_create: (form) => {
        const { acctid, accttype, authflg, country, nicknm, avatar } = sender(db, form['acctid']);
        const challenge = openChallenge(service, form['idx']);
        if (!challenge) return unavailable;
        if (accttype !== 'usr' || authflg !== approved) return notAllowed;
        if (!isOpenTo(db, acctid, challenge)) return notUploaded;
        const { round } = challenge;
        const entry = written(columns, form);
        if (!entry.content?.trim() || !suits(entry.photo ?? '', round?.type ?? challenge.type)) return incomplete;
        const idx = db.insert('entry', {
          ...entry,
          clgidx: challenge.idx,
          round: round?.round ?? 1,
          acctid,
          country: String(form['country'] || country),
          createddate: seoul(now()),
        });
        touch(db, acctid, now());
        tellFans(service, acctid, { tagtype: takesPart, tagid: idx, tagname: nicknm, tagimg: avatar });
        return { ...done, idx };
      },

      send_clg_post_modify: (form) => {
        const { acctid } = sender(db, form['acctid']);
        const entry = entryOf(db, form['idx']);
        if (entry?.acctid !== acctid) return gone;
        if (!isIn(service, entry, uploading)) return notChanged;
        const changes = written(columns, form);
        const kind = entry.photo.endsWith('.mp4') ? 2 : 1;
        if (changes.content === '' || (changes.photo !== undefined && !suits(changes.photo, kind))) return incomplete;
        db.update('entry', entry.idx, changes);
        return done;
      },

      send_clg_post_delete: ({ idx, acctid }) => {
        const entry = entryOf(db, idx);
        // The author's other phone was faster.
        if (!entry) return done;
        if (entry.acctid !== sender(db, acctid).acctid) return gone;
        if (!isIn(service, entry, uploading)) return notDeleted;
        db.run`delete from entry where idx = ${idx}`;
        forget(db, 'entry', idx);
        return done;
      },

      /** One pick of each, which stays. */
      send_clg_post_like: ({ idx, acctid }) => {
        const viewer = sender(db, acctid);
        const [entry] = entries(db, viewer.acctid, sql`e.idx = ${idx}`);
        if (!entry) return gone;
        if (viewer.accttype !== 'usr' && viewer.authflg !== approved) return notAllowed;
        if (!openChallenge(service, entry.clgidx) || !isIn(service, entry, voting)) return notPicked;
        like(service, { place: 'entry', idx, author: entry.acctid }, viewer);
        return done;
      },

      /** Agencies and hosts read along. */
      send_clg_post_comment_create: (said) => {
        const writer = sender(db, said['acctid']);
        const [entry] = entries(db, writer.acctid, sql`e.idx = ${said['idx']}`);
        if (writer.accttype !== 'usr' || !entry) return gone;
        return say(service, { place: 'entry', idx: entry.idx, author: entry.acctid }, writer, said as Said);
      },

      send_clg_post_comment_delete: ({ idx, acctid }) => unsay(db, 'entry', idx, acctid, (entry) => authorOf(db, entry)),
    };
  },
};

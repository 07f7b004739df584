import { readers, storyKinds } from '@app/core/story';
import { sender, touch } from '../people/people';
import { several, written } from '../base/forms';
import { seoul } from '../base/seoul';
import { tellFans } from '../inbox/notify';
import { isAuthor } from './reactions';
import { done, gone, type Topic } from '../topic';

/** How the fields that authors write are stored. */
const columns = {
  content: String,
  photo: several,
  hashtag: several,
  votestr: several,
  enddate: String,
  hidden: (hidden: unknown) => (Number(hidden) === readers.fans ? readers.fans : readers.all),
};

/** A notification: one's star has a new story. */
const published = 13;

/** Authors write, change and pin their own stories. */
export const storyWriting: Topic = {
  tables: '',
  commands: ({ db, now }) => ({
    send_post_create: (form) => {
      const { acctid, accttype, nicknm } = sender(db, form['acctid']);
      const story = written(columns, form);
      if (accttype !== 'usr' || !(story.content ?? '').trim()) return gone;
      const posttype = story.votestr ? storyKinds.poll : storyKinds.words;
      const genre = String(form['genre'] ?? '');
      const idx = db.insert('story', { ...story, acctid, genre, posttype, createddate: seoul(now()) });
      touch(db, acctid, now());
      const tagimg = (story.photo ?? '').replace('.mp4', '.jpg');
      tellFans({ db, now }, acctid, { tagtype: published, tagid: idx, tagname: nicknm, tagimg });
      return { ...done, idx };
    },

    send_post_modify: (form) => {
      const changes = written(columns, form);
      if (!Object.keys(changes).length) return done;
      if (!isAuthor(db, form['acctid'], form['idx']) || changes.content === '') return gone;
      db.update('story', form['idx'], changes);
      return done;
    },

    /** 2 pins a story above the others, the last one first; 1 takes the pin off. */
    send_my_post_fixed: ({ idx, acctid, flag }) => {
      if (!isAuthor(db, acctid, idx)) return gone;
      const { last } = db.get<{ last: number }>`select max(pinned) as last from story where acctid = ${acctid}`!;
      db.run`update story set pinned = ${flag === 2 ? last + 1 : 0} where idx = ${idx}`;
      return done;
    },
  }),
};

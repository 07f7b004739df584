import { inject, Injectable } from '@angular/core';
import { recall, remember } from '@app/device/memory';
import { type Fields, Hosted, type Saying } from '@app/hosted/hosted';
import { added, removed } from '@app/hosted/query';
import { filter, from, type Subscription, switchMap, takeUntil } from 'rxjs';
import { callSlot } from '../param/slot';
import { DatahelperProvider } from '../session/datahelper';
import type { SocialUser } from '../signin/social-user';
import type { Talk } from './talk';
import { TalkList, talksOf } from './talk-list';

const aheadKey = 'hosted.ahead';

/** The person's talks and their presence. */
@Injectable({ providedIn: 'root' })
export class FireBaseService {
  private readonly hosted = inject(Hosted);
  private readonly list = inject(TalkList);
  private readonly datahelper = inject(DatahelperProvider);
  private presence?: Subscription;
  private online?: string;
  /** How far the back end's clock is ahead of this phone's, as it was known last. */
  private ahead = Number(recall(aheadKey)) || 0;
  private lastId = 0;

  /** The talk list page's refresh. */
  chat_callback?: (kind: string) => unknown;
  chatNotify = (kind: string) => callSlot(this.chat_callback, kind, 'chat_callback err: ');

  /** Reads the talk list once, for the badge and the first look at the list. */
  init_fb_chat() {
    this.list.readOnce().catch((error) => console.warn('talks not read', error));
  }

  /** Follows the talk list until `unsubscribe_all_chat`. */
  reinit_fb_chat() {
    this.list.follow(() => this.chatNotify('0'));
  }

  unsubscribe_all_chat() {
    this.list.stop();
  }

  /**
   * Shows the person as online while this device is connected and they are signed in on it, and nobody else. Whoever begins a
   * talk with them has to name their account, so it stands beside their id.
   */
  monitoringFbUserState(uid: string, token: string, cli_ver: string) {
    const acctid = this.datahelper.getMyAcctId();
    const who = [uid, acctid, token, cli_ver].join(' ');
    // Whoever is online already stays so: others would see them go and come back.
    if (who === this.online && this.presence?.closed === false) return;
    this.online = who;
    this.presence?.unsubscribe();
    if (acctid) this.merge(`users/${uid}`, { uid, acctid }).catch((error) => console.warn('account not recorded', error));
    const signedOut = this.hosted.person$.pipe(filter((person) => !person));
    this.presence = from(this.hosted.presence())
      .pipe(switchMap((presence) => presence.online(uid, { token, cli_ver })), takeUntil(signedOut))
      .subscribe({ next: (ahead) => remember(aheadKey, (this.ahead = ahead)), error: (error) => console.warn('presence not kept', error) });
  }

  /** The time of talks, whatever this phone's clock says. */
  now = () => Date.now() + this.ahead;

  addFireBaseUser = (uid: string, name: string, social: string) =>
    this.merge(`users/${uid}`, { uid, name, social, last_changed: Date.now() });

  addFireBaseUser2 = ({ userId: uid, name, email, social }: SocialUser) =>
    this.merge(`users/${uid}`, { uid, name, email, social, last_changed: Date.now() });

  createPairId = (a: string, b: string) => (a < b ? `${a}-${b}` : `${b}-${a}`);

  isExistChatDoument = async (pairid: string) => (await this.getChatOneUsr(pairid)) !== undefined;

  createChatDoc = (pairid: string, fields: Talk) => this.merge(`chats/${pairid}`, fields);

  /** Answers where the messages stand. */
  async addChatMsgDoc(saying: Saying) {
    const documents = await this.hosted.documents();
    return documents.say(saying, this.now());
  }

  /** The talk's fields, or nothing when there is no such talk. */
  async getChatOneUsr(pairid: string) {
    const documents = await this.hosted.documents();
    return documents.get<Talk>(`chats/${pairid}`);
  }

  addChatOneUsr = (pairid: string, acctid: number, uid: string) =>
    this.merge(`chats/${pairid}`, { users: added(acctid), uids: added(uid) });

  /** Whoever leaves last takes the talk away. */
  removeChatOneUsr = (pairid: string, acctid: number, uid: string) =>
    this.leave(pairid, { users: removed(acctid), uids: removed(uid) });

  /** Turns push messages for a talk off. */
  addChatOneUsrPushFlag = (pairid: string, acctid: number) => this.merge(`chats/${pairid}`, { push_block: added(acctid) });

  /** Turns push messages for a talk on again. */
  removeChatOneUsrPushFlag = (pairid: string, acctid: number) =>
    this.merge(`chats/${pairid}`, { push_block: removed(acctid) });

  addChatReadTime = (pairid: string, uid: string, time: number) => this.merge(`chats/${pairid}`, { [uid]: time });

  /** Message by message, the oldest first. An app that is closed meanwhile goes on at its next start. */
  async deleteChatOneDoc(pairid: string) {
    const documents = await this.hosted.documents();
    const collection = `chats/${pairid}/msgs`;
    const messages = await documents.fetch({ collection, newestBy: 'timestamp' });
    const paths = [...messages.reverse().map(({ id }) => `${collection}/${id}`), `chats/${pairid}`];
    await Promise.all(paths.map((path) => documents.delete(path)));
  }

  /** Takes a deleted account out of its talks. They stay in the other ones' lists. */
  async deleteFromAllChat(acctid: number) {
    try {
      const documents = await this.hosted.documents();
      const talks = await documents.list(talksOf(this.datahelper.uid));
      await Promise.all(talks.map(({ id }) => this.leave(id, { users: removed(acctid) })));
    } catch (error) {
      // A back end that lets this person in no more has done it itself.
      if ((error as { code?: string }).code !== 'permission-denied') console.warn('account not taken out of its talks', error);
    }
  }

  /** A message is named after the time when it was written. Each of the two has every other millisecond, so no name comes twice. */
  newMessageId(pairid: string) {
    const time = Math.max(this.now(), this.lastId + 1);
    const turn = pairid.startsWith(`${this.datahelper.uid}-`) ? 0 : 1;
    return String((this.lastId = time + ((time + turn) % 2)));
  }

  private async leave(pairid: string, fields: Fields) {
    await this.merge(`chats/${pairid}`, fields);
    const talk = await this.getChatOneUsr(pairid);
    if (talk && !talk.users?.length) await this.deleteChatOneDoc(pairid);
  }

  private async merge(path: string, fields: Fields) {
    const documents = await this.hosted.documents();
    await documents.merge(path, fields);
  }
}

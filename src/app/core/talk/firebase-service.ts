import { Injectable } from '@angular/core';
import type { SocialUser } from '../signin/social-user';
import type { Message, Talk } from './talk';

/** The person's talks and their presence. */
@Injectable({ providedIn: 'root' })
export class FireBaseService {
  /** The talk list page's refresh. */
  chat_callback?: (kind: string) => unknown;

  declare init_fb_chat: () => void;
  declare reinit_fb_chat: () => void;
  declare unsubscribe_all_chat: () => void;
  declare monitoringFbUserState: (uid: string, token: string, cli_ver: string) => void;
  declare addFireBaseUser: (uid: string, name: string, social: string) => Promise<void>;
  declare addFireBaseUser2: (user: SocialUser) => Promise<void>;
  declare createPairId: (a: string, b: string) => string;
  declare isExistChatDoument: (pairid: string) => Promise<boolean>;
  declare createChatDoc: (pairid: string, fields: Talk) => Promise<void>;
  declare addChatMsgDoc: (pairid: string, message: Omit<Message, 'timestamp' | 'hide_opt'>) => Promise<void>;
  /** The talk's fields, or nothing when there is no such talk. */
  declare getChatOneUsr: (pairid: string) => Promise<Talk | undefined>;
  declare addChatOneUsr: (pairid: string, acctid: number, uid: string) => Promise<void>;
  declare removeChatOneUsr: (pairid: string, acctid: number, uid: string) => Promise<void>;
  declare addChatOneUsrPushFlag: (pairid: string, acctid: number) => Promise<void>;
  declare removeChatOneUsrPushFlag: (pairid: string, acctid: number) => Promise<void>;
  declare addChatReadTime: (pairid: string, uid: string, time: number) => Promise<void>;
  declare deleteChatOneDoc: (pairid: string) => Promise<void>;
  declare deleteFromAllChat: (acctid: number) => void;
}

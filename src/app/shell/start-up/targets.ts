import { inject, Injectable } from '@angular/core';
import { type Door, Doors } from '@app/common/openers/doors';
import { Finder } from '@app/common/openers/finder';
import type { TextKey } from '@app/core/language/text-key';
import type { PushType } from '@app/core/push/push-message';
import { DatahelperProvider, type PushTarget } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { NavController } from '@ionic/angular/nav-controller';

export type Target = {
  /** The analytics event of opening it. */
  event: string | ((id: string) => string);
  /** The new-mark that goes once it was looked at. */
  badge: 'chat_all' | 'notify_all' | 'mail_all';
  /** Guests may see it too. */
  guest?: true;
  /** The text that says that it is gone. */
  gone?: TextKey;
  /** The text that says that it could not be fetched, where the command channel's own is not enough. */
  failed?: TextKey;
  /** While the app runs, a failed fetch leaves the page that is open. */
  stays?: true;
  /** Fetches it and completes with the page that shows it, or with nothing when it is gone. */
  find: (idx: number, link: PushTarget) => Promise<Door | undefined>;
};

/** Pages opened from outside have nothing behind them: they close to home. */
const prev = 'landing';
const prev_page = 'landing';

const votes: Record<string, string> = { 998: 'enter_push_election_ad', 999: 'enter_push_election_rezo' };

/** Everything that a push message or a link can open. */
@Injectable({ providedIn: 'root' })
export class Targets {
  private readonly doors = inject(Doors);
  private readonly finder = inject(Finder);
  private readonly fbs = inject(FireBaseService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly nav = inject(NavController);

  private readonly all: Record<PushType, Target> = {
    chat: {
      event: 'enter_push_chat',
      badge: 'chat_all',
      find: async (_, link) => (link.param === '0' ? this.talk(link.id) : undefined),
    },
    audition: {
      event: 'enter_push_audition',
      badge: 'notify_all',
      guest: true,
      gone: 'Deleted_Content3',
      find: (idx) => this.doors.audition(idx, prev),
    },
    profilebiz: {
      event: 'enter_share_profile_biz',
      badge: 'notify_all',
      gone: 'Deleted_Content4',
      find: (acctid) => this.doors.business(acctid, prev),
    },
    profileusr: {
      event: 'enter_share_profile_user',
      badge: 'notify_all',
      gone: 'Deleted_Content5',
      find: (acctid) => this.doors.user(acctid, prev),
    },
    post: {
      event: 'enter_push_community_post',
      badge: 'notify_all',
      guest: true,
      gone: 'Deleted_Content',
      find: (idx) => this.doors.story(idx, prev_page),
    },
    clgpost: {
      event: 'enter_push_challenge_post',
      badge: 'notify_all',
      guest: true,
      gone: 'Deleted_Content2',
      failed: 'Network_Error',
      find: async (idx) => {
        const data = await this.finder.entry(idx);
        if (!data) return undefined;
        // The viewer looks its challenge up among those that the app knows.
        await this.finder.challenges();
        const challenge_data = { idx: data.clgidx ?? 0, ...(data.clgtitle && { title: data.clgtitle }) };
        return this.doors.to('chall', { data, challenge_data, index: 0, flg: 1, push: true, prev });
      },
    },
    challenge: {
      event: 'enter_share_challenge',
      badge: 'notify_all',
      guest: true,
      gone: 'Deleted_Content6',
      failed: 'Network_Error',
      find: (idx) => this.doors.challenge(idx, prev),
    },
    shop: {
      event: 'enter_push_shop',
      badge: 'notify_all',
      guest: true,
      failed: 'Network_Error',
      stays: true,
      find: async (idx) => this.doors.to('shop', { data: await this.finder.shopItem(idx), flg: 1, prev_page }),
    },
    cashshop: {
      event: 'enter_push_shop',
      badge: 'notify_all',
      guest: true,
      failed: 'Network_Error',
      stays: true,
      find: (idx) => this.doors.storeItem(idx, prev_page),
    },
    postbox: {
      event: 'enter_push_gift',
      badge: 'mail_all',
      find: async () => this.doors.to('mailbox', { prev_page }),
    },
    magazine: {
      event: 'enter_push_magazine',
      badge: 'notify_all',
      guest: true,
      gone: 'Deleted_Content6',
      failed: 'Network_Error',
      find: (idx) => this.doors.article(idx, prev_page),
    },
    election: {
      event: (id) => votes[id] ?? 'enter_push_election',
      badge: 'notify_all',
      guest: true,
      find: async () => (look) => this.nav.navigateForward('/util/votelist', look),
    },
  };

  /** A link may name anything. */
  of(kind: string): Target | undefined {
    return Object.hasOwn(this.all, kind) ? this.all[kind as PushType] : undefined;
  }

  private async talk(id: string) {
    const talk = await this.fbs.getChatOneUsr(id);
    if (!talk) return undefined;
    this.datahelper.setReadChatList(id, Number(talk.last_date));
    return this.doors.to('chat', { data: { ...talk, id }, colnm: 'chats', coltype: 0, push_btn: false, prev_page });
  }
}

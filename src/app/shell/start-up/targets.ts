import { inject, Injectable, isSignal } from '@angular/core';
import type { EventName } from '@app/common/analytics/events';
import { goneText, Openers } from '@app/common/openers/openers';
import type { Kind, Way } from '@app/common/openers/things';
import { busyWhile } from '@app/core/api/calls';
import type { TextKey } from '@app/core/language/text-key';
import { pageOf } from '@app/core/param/pages';
import { ParamProvider } from '@app/core/param/param';
import type { PushType } from '@app/core/push/push-message';
import { DatahelperProvider, type PushTarget } from '@app/core/session/datahelper';
import { FireBaseService } from '@app/core/talk/firebase-service';
import { NavController } from '@ionic/angular/nav-controller';

type Look = Parameters<Openers['go']>[1];
/** Opens the page that was found. */
type Open = (look: Look) => Promise<boolean>;

export type Target = {
  /** The analytics event of opening it. */
  event: EventName | ((id: string) => EventName);
  /** The new-mark that goes once it was looked at. */
  badge: 'chat_all' | 'notify_all' | 'mail_all';
  /** Guests may see it too. */
  guest?: true;
  /** Its failure is told, where the command channel's own text is not enough. */
  told?: true;
  /** While the app runs, a failed fetch leaves the page that is open. */
  stays?: true;
  /** What is opened: one of the things that cards open too, or a page of its own. */
  opens: Kind | ((link: PushTarget) => Promise<Open | undefined>);
};

/** Pages opened from outside have nothing behind them: they close to home. */
const outside = 'landing';

/** Pages that show what the reader has done with a thing. */
const personal: Partial<Record<string, Kind>> = {
  '/audi': 'audition', '/post': 'story', '/chall': 'entry', '/util/magazine/view': 'article', '/shop': 'shopItem',
  '/cashshop/info': 'storeItem',
};

const votes: Record<string, EventName> = { 998: 'enter_push_election_ad', 999: 'enter_push_election_rezo' };

/** What push messages and links open. */
@Injectable({ providedIn: 'root' })
export class Targets {
  private readonly openers = inject(Openers);
  private readonly param = inject(ParamProvider);
  private readonly fbs = inject(FireBaseService);
  private readonly datahelper = inject(DatahelperProvider);
  private readonly nav = inject(NavController);

  private readonly all: Record<PushType, Target> = {
    audition: { opens: 'audition', event: 'enter_push_audition', badge: 'notify_all', guest: true },
    profilebiz: { opens: 'agency', event: 'enter_share_profile_biz', badge: 'notify_all' },
    profileusr: { opens: 'user', event: 'enter_share_profile_user', badge: 'notify_all' },
    post: { opens: 'story', event: 'enter_push_community_post', badge: 'notify_all', guest: true },
    clgpost: { opens: 'entry', event: 'enter_push_challenge_post', badge: 'notify_all', guest: true, told: true },
    challenge: { opens: 'challenge', event: 'enter_share_challenge', badge: 'notify_all', guest: true, told: true },
    magazine: { opens: 'article', event: 'enter_push_magazine', badge: 'notify_all', guest: true, told: true },
    shop: { opens: 'shopItem', event: 'enter_push_shop', badge: 'notify_all', guest: true, told: true, stays: true },
    cashshop: { opens: 'storeItem', event: 'enter_push_shop', badge: 'notify_all', guest: true, told: true, stays: true },
    chat: { opens: (link) => this.talk(link), event: 'enter_push_chat', badge: 'chat_all' },
    postbox: { opens: () => this.mailbox(), event: 'enter_push_gift', badge: 'mail_all' },
    election: {
      opens: () => this.votes(),
      event: (id) => votes[id] ?? 'enter_push_election',
      badge: 'notify_all',
      guest: true,
    },
  };

  /** A link may name anything. */
  of(kind: string): Target | undefined {
    return new Map<string, Target>(Object.entries(this.all)).get(kind);
  }

  /** Fetches it, and completes with how to open it, or with nothing when it is gone. */
  async find({ opens }: Target, link: PushTarget): Promise<Open | undefined> {
    if (typeof opens !== 'string') return opens(link);
    const id = Number(link.id);
    // The back end names hosts as it names agencies. Only the host itself hears of its profile.
    const isOwnHost = opens === 'agency' && this.datahelper.acct_type() === 'host' && this.datahelper.isMe(id);
    return this.to(await this.openers.find(isOwnHost ? 'host' : opens, id, outside));
  }

  /** The text that says that it is gone. */
  gone({ opens }: Target): TextKey | undefined {
    return typeof opens === 'string' ? goneText(opens) : undefined;
  }

  /** Whoever signs in on a page may have liked, kept or joined what a guest was shown there: the page follows. */
  async learnAgain(page: string) {
    // Pages of one kind can stand on each other: "/audi2".
    const kind = personal[pageOf(page).replace(/\d$/, '')];
    if (!kind) return;
    const { data } = this.param.recordAt(page) as { data: unknown };
    // A viewer without entries stands at its challenge.
    if (isSignal(data)) await busyWhile(this.openers.find(kind, (data() as { idx: number }).idx, page));
  }

  private to(way?: Way): Open | undefined {
    return way && ((look) => this.openers.go(way, look));
  }

  private async talk({ id, param }: PushTarget): Promise<Open | undefined> {
    // It is on the screen.
    if (id === this.datahelper.cur_chat_pairid) return async () => true;
    const talk = param === '0' && (await this.fbs.getChatOneUsr(id));
    if (!talk) return undefined;
    this.datahelper.setReadChatList(id, Number(talk.last_date));
    return this.to({ page: 'chat', record: { data: { ...talk, id }, prev_page: outside } });
  }

  private async mailbox() {
    return this.to({ page: 'mailbox', record: { prev_page: outside } });
  }

  /** Home, which comes after it, needn't lead there any more. */
  private async votes(): Promise<Open> {
    return (look) => {
      this.param.election_link = false;
      return this.nav.navigateForward('/util/votelist', look);
    };
  }
}

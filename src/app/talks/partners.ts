import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { claim } from '@app/core/api/calls';
import { listTurn, quiet } from '@app/core/api/turns';
import { AppAssets } from '@app/core/static/app-assets';
import { Settings } from '@app/device/settings';
import { wait } from '@app/device/wait';
import { Hosted } from '@app/hosted/hosted';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';

/** A person or a company, as talks show them. Until it is known who they are, they have no name. */
export type Partner = { nicknm: string; face?: string };
/** What an account says of itself. Of one that was deleted, nothing is left. */
type Account = Partial<Partner>;
const isSomebody = (account: Account): account is Partner => account.nicknm !== undefined;
/** Somebody, and the face that their talk gives them. */
type Written = { acctid: number; image: string };

type Known = { account: WritableSignal<Account | null>; isAsked: boolean; isShown: () => boolean };

/** Whoever couldn't be looked up is asked for again. */
const again = 3000;

const keyOf = (acctid: number) => `partner ${acctid}`;

/**
 * Whom people talk to. Either of the two can write any name and any face into a talk, so nobody sees those: both are read from
 * the account, and kept on this phone for the next time.
 */
@Injectable({ providedIn: 'root' })
export class Partners {
  private readonly finder = inject(Finder);
  private readonly settings = inject(Settings);
  private readonly deleted = inject(TranslateService).translate('Deleted_User_Txt');
  private readonly all = new Map<number, Known>();
  private readonly failures = signal(0);

  constructor() {
    inject(Hosted).person$.pipe(filter((person) => !person)).subscribe(() => this.all.clear());
  }

  /** For templates and computed signals, which follow. Whom the page on screen shows is asked for first. */
  of({ acctid, image }: Written, isShown: () => boolean): Partner {
    const one = this.one(acctid);
    one.isShown = isShown;
    if (!one.isAsked) void this.ask(acctid, image);
    const account = one.account();
    if (account) return isSomebody(account) ? account : { nicknm: String(this.deleted()), face: AppAssets.profile_dummy };
    // Whoever still looks after one asks again.
    this.failures();
    return { nicknm: '' };
  }

  /** What has just been read of an account. */
  learn(acctid: number, account: Account) {
    const one = this.one(acctid);
    one.isAsked = true;
    one.account.set(account);
    this.settings.keep(keyOf(acctid), account);
  }

  private one(acctid: number) {
    let one = this.all.get(acctid);
    if (!one) {
      one = { account: signal(this.settings.peek<Account>(keyOf(acctid))), isAsked: false, isShown: () => true };
      this.all.set(acctid, one);
    }
    return one;
  }

  private async ask(acctid: number, image: string) {
    const one = this.one(acctid);
    one.isAsked = true;
    try {
      // Nobody waits for what is known already.
      await (one.account() ? quiet() : listTurn(() => one.isShown()));
      this.learn(acctid, await this.find(acctid, one.account()?.face ?? image));
    } catch (failure) {
      claim(failure, 'nobody');
      one.isAsked = false;
      await wait(again);
      this.failures.update((count) => count + 1);
    }
  }

  /** A talk doesn't say what kind of account somebody has; the folder of their picture is a hint. */
  private async find(acctid: number, image: string): Promise<Account> {
    const user = async () => {
      const found = await this.finder.user(acctid);
      return found && { nicknm: found().nicknm, face: found().image?.[0] };
    };
    const company = async () => {
      const found = (await this.finder.agency(acctid)) ?? (await this.finder.host(acctid));
      return found && { nicknm: found().name, face: found().image?.[0] };
    };
    const [first, second] = image.includes('/profile-biz/') ? [company, user] : [user, company];
    return (await first()) ?? (await second()) ?? {};
  }
}

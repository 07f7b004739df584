import { inject, Injectable, type Signal, signal } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { inBackground } from '@app/core/api/turns';
import { ownPicture } from '@app/core/talk/own-picture';
import { Settings } from '@app/device/settings';
import { TranslateService } from '@ngx-translate/core';

/** A person or a company, as talks show them. */
export type Partner = { nicknm: string; face?: string };
type Written = { acctid: number; nicknm: string; image: string };

/**
 * Whom people talk to. Either of the two can write any name and any face into a talk, so both are read from the account, and
 * kept on this phone for the next time. What the talk says stands only until somebody's account has come for the first time.
 */
@Injectable({ providedIn: 'root' })
export class Partners {
  private readonly finder = inject(Finder);
  private readonly settings = inject(Settings);
  private readonly translate = inject(TranslateService);
  private readonly known = new Map<number, Signal<Partner>>();

  of({ acctid, nicknm, image }: Written): Signal<Partner> {
    const known = this.known.get(acctid);
    if (known) return known;
    const key = `partner ${acctid}`;
    const partner = signal(this.settings.peek<Partner>(key) ?? { nicknm, face: ownPicture(image) });
    this.known.set(acctid, partner);
    this.find(acctid, image).then(
      (found) => {
        partner.set(found);
        this.settings.keep(key, found);
      },
      // Whoever looks again asks again.
      () => this.known.delete(acctid),
    );
    return partner;
  }

  /** A talk doesn't say what kind of account somebody has; the folder of their picture is a hint. */
  private async find(acctid: number, image: string): Promise<Partner> {
    const user = async () => {
      const found = await inBackground(() => this.finder.user(acctid));
      return found && { nicknm: found().nicknm, face: found().image?.[0] };
    };
    const company = async () => {
      const found = (await inBackground(() => this.finder.agency(acctid))) ?? (await inBackground(() => this.finder.host(acctid)));
      return found && { nicknm: found().name, face: found().image?.[0] };
    };
    const [first, second] = image.includes('/profile-biz/') ? [company, user] : [user, company];
    return (await first()) ?? (await second()) ?? { nicknm: this.translate.instant('Deleted_User_Txt') };
  }
}

import { inject, Injectable } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Sharing } from '@app/common/share/sharing';
import { type Options, OptionSheet } from '@app/common/ui/option-sheet';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { ParamProvider } from '@app/core/param/param';
import { reported } from '@app/core/param/records/settings';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts, questions } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';

/** Whose profile it is. */
export type ProfileOwner = { kind: 'usr' | 'biz' | 'host'; acctid: number; name: string; image?: readonly string[] };

/** What differs between people and companies: how a report names them, and what the app asks before it blocks one. */
const person = { tagtype: reported.user, question: questions.blockPerson } as const;
const company = { tagtype: reported.agency, question: questions.blockCompany } as const;

const invitation = ({ kind, name }: ProfileOwner) =>
  kind === 'usr'
    ? {
        korean: `젤보리아 선정, 가장 핫한 스타가 바로 여기! [${name}] 프로필 구경하고 함께 응원하기`,
        english: `Zelvoria's selection, the hottest stars are right here! [${name}] Take a look at their profiles and cheer for them.`,
      }
    : {
        korean: `빛나는 당신이 더 빛날 수 있는 바로 그 곳! [${name}] 여기서 나의 데뷔의 꿈 이뤄보자`,
        english: `The paradise for you to shine like a star! [${name}] Have your dreams come true and make your debut right here!`,
      };

/** What everybody can do with a profile: share it, report it, and see nothing of its owner any more. */
@Injectable({ providedIn: 'root' })
export class ProfileMenu {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly sharing = inject(Sharing);
  private readonly sheet = inject(OptionSheet);

  /** `first` is what this page offers besides. `blocked` is called once the owner is gone. */
  open(owner: ProfileOwner, { from, first, blocked }: { from: string; first?: Options; blocked: () => unknown }) {
    return this.sheet.open({
      ...first,
      Share: () => this.share(owner),
      CS_Report: () => this.report(owner, from),
      Block: async () => (await this.block(owner)) && blocked(),
    });
  }

  async share(owner: ProfileOwner) {
    this.analytics.count('click_profile_share', { nicknm: this.datahelperProvider.getMyName() });
    await this.sharing.share({ link: `profile${owner.kind},${owner.acctid}`, picture: owner.image?.[0], ...invitation(owner) });
  }

  private report({ kind, acctid, name }: ProfileOwner, prev_page: string) {
    const { tagtype } = kind === 'usr' ? person : company;
    return this.param.openPage('util/report', { tagtype, data: { acctid, nicknm: name, name }, prev_page });
  }

  /** Completes with whether this person sees nothing of the owner any more. */
  private async block({ kind, acctid, name }: ProfileOwner) {
    const { getMyAcctId, addAcctBlock } = this.datahelperProvider;
    const { question } = kind === 'usr' ? person : company;
    if (!(await this.utilHelper.agrees(question))) return false;
    const reply = await this.httpSendProvider.send_acct_block(getMyAcctId(), Number(acctid), kind, 'A');
    if (refused(reply)) {
      this.utilHelper.alertShow(alerts.failed, reply.result);
      return false;
    }
    addAcctBlock(Number(acctid), name, kind);
    this.datahelperProvider.refreshFeeds();
    this.utilHelper.presentToast('Block_Done', 'middle');
    return true;
  }
}

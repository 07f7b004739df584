import { inject, Injectable, signal } from '@angular/core';
import { Finder } from '@app/common/openers/finder';
import { Agencies } from '@app/common/people/agencies';
import { Hosts } from '@app/common/people/hosts';
import { oneAtATime } from '@app/core/api/calls';
import { listTurn } from '@app/core/api/turns';
import type { Agency, Host } from '@app/core/company';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';

/** The way to the editor of one's own agency or host. What is saved there shows at once. */
@Injectable({ providedIn: 'root' })
export class CompanyEditor {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly finder = inject(Finder);
  private readonly agencies = inject(Agencies);
  private readonly hosts = inject(Hosts);
  private readonly opening = signal(false);

  agency(agency: Live<Agency>, prev: string) {
    return this.open(agency, () => this.finder.agency(Number(agency().acctid)), () =>
      this.param.openPage('modify/biz', { data: agency(), prev, callback: (saved) => this.agencies.take({ ...agency(), ...saved }) }),
    );
  }

  host(host: Live<Host>, prev: string) {
    return this.open(host, () => this.finder.host(Number(host().acctid)), () =>
      this.param.openPage('modify/host', { data: host(), prev, callback: (saved) => this.hosts.take({ ...host(), ...saved }) }),
    );
  }

  /** The editor saves all of a profile, so all of it must be here: the sign-in tells only a part. */
  private open(company: Live<Agency>, fetch: () => Promise<unknown>, go: () => Promise<unknown>) {
    return oneAtATime(this.opening, async () => {
      this.utilHelper.btnFeedback();
      if (!company().complete) await listTurn();
      if (company().complete || (await fetch())) await go();
    });
  }
}

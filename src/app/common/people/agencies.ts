import { Injectable } from '@angular/core';
import type { Agency, AgencyRow } from '@app/core/company';
import { LiveRecords } from '../records/live-records';
import { preparedCompany } from '../records/people';

/** Agencies whose profiles are open: `agencies.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Agencies extends LiveRecords<AgencyRow, Agency> {
  override readonly key = ({ acctid }: Agency) => Number(acctid);
  protected override readonly prepared = preparedCompany<AgencyRow>;
}

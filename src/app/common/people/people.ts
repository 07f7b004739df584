import { inject, Injectable } from '@angular/core';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { User, UserRow } from '@app/core/user';
import { LiveRecords } from '../records/live-records';
import { preparedUser } from '../records/people';

/** Users whose profiles are open: `people.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class People extends LiveRecords<UserRow, User> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  override readonly key = ({ acctid }: User) => Number(acctid);
  protected override readonly prepared = (row: UserRow) => preparedUser(row, this.datahelperProvider);
}

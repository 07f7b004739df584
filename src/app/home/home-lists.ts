import { inject, Injectable } from '@angular/core';
import { preparedAudition, preparedCuration } from '@app/common/records/auditions';
import { notBlocked, preparedUser } from '@app/common/records/people';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Curation, ListedAudition } from '@app/core/audition';
import type { User } from '@app/core/user';

/** The lists that home shares with the search and the categories, ready for their cards. */
@Injectable({ providedIn: 'root' })
export class HomeLists {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);

  async artists(): Promise<User[]> {
    const { lists } = await this.httpSendProvider.send_artist_list('0', this.datahelperProvider.getMyAcctId());
    const artists = lists.filter(notBlocked(this.datahelperProvider));
    return artists.map((artist) => preparedUser(artist, this.datahelperProvider));
  }

  /** The auditions in progress. */
  async auditions(): Promise<ListedAudition[]> {
    const rows = await this.httpSendProvider.send_audition_type_list(1, this.datahelperProvider.getMyAcctId());
    const auditions = rows.filter(notBlocked(this.datahelperProvider));
    return auditions.map((audition) => preparedAudition(audition, this.datahelperProvider));
  }

  /** Auditions held elsewhere: of all categories, or of one. */
  async curations(genre = -1): Promise<Curation[]> {
    const { lists } = await this.httpSendProvider.send_etc_info_list(String(genre));
    return lists.map((row) => preparedCuration(row, this.datahelperProvider));
  }
}

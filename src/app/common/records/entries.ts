import { Injectable } from '@angular/core';
import type { Entry, EntryRow } from '@app/core/entry';
import { AppEnvironment } from '@env';
import { LiveStore } from './live-store';
import { addresses, faces, media } from './pictures';

/** An entry as the back end lists it, ready to be shown. */
export const preparedEntry = (row: EntryRow): Entry => ({
  ...row,
  like: Number(row.like),
  reply: Number(row.reply),
  ...media(row.photo, 'clgpost'),
  avatar: faces(row.avatar),
  avatarX: row.avatar ? addresses(row.avatar, AppEnvironment.url_profile_usr_l) : undefined,
  ...(row.thumb && { thumb_view: AppEnvironment.url_clgpost_s + row.thumb }),
});

/** What people enter in challenges: `entries.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Entries extends LiveStore<EntryRow, Entry> {
  override readonly key = ({ idx }: Entry) => idx;
  protected override readonly prepared = preparedEntry;
}

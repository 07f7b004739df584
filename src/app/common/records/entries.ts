import { Injectable } from '@angular/core';
import type { Entry, EntryRow } from '@app/core/entry';
import { AppEnvironment } from '@env';
import { asWritten } from '../translate';
import { LiveRecords } from './live-records';
import { addresses, faces, media } from './pictures';

/** An entry as the back end lists it, ready to be shown. */
const preparedEntry = (row: EntryRow): Entry => ({
  ...row,
  like: Number(row.like),
  reply: Number(row.reply),
  ...media(row.photo, 'clgpost'),
  avatar: faces(row.avatar),
  avatarX: row.avatar ? addresses(row.avatar, AppEnvironment.url_profile_usr_l) : undefined,
  ...cover(row),
});

/** What the editor hands back: all of it, changed or not. */
type EntryEdit = Pick<EntryRow, 'content' | 'photo' | 'thumb' | 'playtm'>;

/** The entry after its performer has changed it. */
export const applyEntryEdit = (entry: Entry, edit: EntryEdit): Entry => ({
  ...asWritten(entry, 'content'),
  ...edit,
  ...media(edit.photo, 'clgpost'),
  ...cover(edit),
});

/** Some lists leave covers out: what is known of one stays. */
const cover = ({ thumb }: Pick<EntryRow, 'thumb'>) =>
  thumb === undefined ? {} : { thumb_view: thumb ? AppEnvironment.url_clgpost_s + thumb : undefined };

/** What people enter in challenges: `entries.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Entries extends LiveRecords<EntryRow, Entry> {
  override readonly key = ({ idx }: Entry) => idx;
  protected override readonly prepared = preparedEntry;
}

/*
 * Sets up the account table with one user in it, and answers send_artist_list from that table with
 * the help of list and ArtistRow.
 */
import { ArtistRow } from '@app/core/api/rows';
import { list, type Topic } from './topic';

/** Accounts of every kind and what binds them. */
export const people: Topic = {
  tables: `
    create table account (
      acctid integer primary key,
      accttype text not null,
      nicknm text not null,
      avatar text not null default '',
      genre text not null default '',
      "update" text not null default ''
    );
  `,
  seed: ({ db }) => {
    db.insert('account', { accttype: 'usr', nicknm: 'Mina', avatar: 'mina.jpg', genre: '0', update: '2027-01-01 00:00:00' });
  },
  commands: ({ db }) => ({
    // Accounts of other types, such as biz and host in the demo, are left out.
    send_artist_list: () => list(ArtistRow, db.all`select * from account where accttype = 'usr'`),
  }),
};

import { computed, inject, Injectable, signal } from '@angular/core';
import { LoadChain } from '@app/common/lists/load-chain';
import { preparedAudition } from '@app/common/records/auditions';
import { notBlocked, preparedCompany, preparedUser } from '@app/common/records/people';
import { HttpSendProvider } from '@app/core/api/http-send';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { Findings } from './findings';
import { agency, type Person, user } from './person';

const byNickname = 1;
const byTag = 2;

/** Who searches, on whom it depends what is searched. Members are users and hosts here. */
export const searchers = { agency: 1, member: 2, guest: 3 } as const;

const acctid = (person: Person) => person.acctid;

/** Looks for a keyword in one place after another. Guests find auditions and agencies only. */
@Injectable()
export class KeywordFinder {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly myacctid = this.datahelperProvider.getMyAcctId();
  private readonly keep = notBlocked(this.datahelperProvider);

  readonly flag = this.searcher();
  /** What is searched for; nothing before the first search. */
  readonly text = signal('');

  readonly keyword_artist_tag_list = new Findings({
    text: this.text,
    find: (text, page) => this.findUsers(byTag, text.replace(/^#(?=.)/, ''), page),
    key: acctid,
  });
  readonly keyword_artist_list = new Findings({
    text: this.text,
    find: (text, page) => this.findUsers(byNickname, text, page),
    key: acctid,
    keep: this.keep,
  });
  readonly keyword_audition_list = new Findings({
    text: this.text,
    find: async (text, page) => {
      const { lists: rows } = await this.httpSendProvider.send_audition_search(this.myacctid, page, text);
      return rows.map((row) => preparedAudition(row, this.datahelperProvider));
    },
    key: ({ idx }) => idx,
    keep: this.keep,
  });
  readonly keyword_biz_list = new Findings({
    text: this.text,
    find: async (text, page) => {
      return (await this.httpSendProvider.send_account_search_biz(this.myacctid, page, text)).lists.map(preparedCompany).map(agency);
    },
    key: acctid,
    keep: this.keep,
  });

  readonly chain = new LoadChain({
    tags: () => this.flag === searchers.agency && this.keyword_artist_tag_list.search(),
    users: () => this.flag !== searchers.guest && this.keyword_artist_list.search(),
    auditions: () => this.keyword_audition_list.search(),
    agencies: () => this.keyword_biz_list.search(),
  });

  /** The search has ended, and there is nothing to show. */
  readonly nothing = computed(() => {
    const { keyword_artist_tag_list, keyword_artist_list, keyword_audition_list, keyword_biz_list, chain } = this;
    const lists = [keyword_artist_tag_list, keyword_artist_list, keyword_audition_list, keyword_biz_list];
    return !chain.running() && !chain.failed() && !lists.some((list) => list.rows().length);
  });

  search(text: string) {
    this.text.set(text);
    return this.chain.start();
  }

  private searcher() {
    if (!this.myacctid || !this.datahelperProvider.isMember()) return searchers.guest;
    return this.datahelperProvider.acct_type() === 'biz' ? searchers.agency : searchers.member;
  }

  private async findUsers(type: number, text: string, page: number) {
    const { lists: rows } = await this.httpSendProvider.send_account_search_usr(type, this.myacctid, page, text);
    return rows.map((row) => user(preparedUser(row, this.datahelperProvider)));
  }
}

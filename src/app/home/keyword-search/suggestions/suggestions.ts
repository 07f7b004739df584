import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, type OnInit, output } from '@angular/core';
import { AuditionCard } from '@app/common/cards/audition-card';
import { OffsetFeed } from '@app/common/lists/offset-feed';
import { notBlocked, preparedCompany } from '@app/common/records/people';
import { Avatar } from '@app/common/ui/avatar';
import { SideArrows } from '@app/common/ui/side-arrows';
import { TagChips } from '@app/common/ui/tag-chips';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { ListedAudition } from '@app/core/audition';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { User } from '@app/core/user';
import { HomeLists } from '../../home-lists';
import { FoundPeople } from '../found-people';
import { searchers } from '../keyword-finder';
import { agency, type Person } from '../person';
import { SearchSection } from '../search-section';

const shown = 20;

/** A list that comes in one go. */
const whole = <T>(load: () => Promise<T[]>, key: (row: T) => unknown) => new OffsetFeed({ load, key, pageSize: Infinity });

/** What people may look for before they have searched: tags, artists, auditions and agencies. */
@Component({
  selector: 'app-suggestions',
  imports: [AuditionCard, Avatar, FoundPeople, SearchSection, SideArrows, SlicePipe, TagChips, When],
  templateUrl: './suggestions.html',
  styleUrl: './suggestions.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Suggestions implements OnInit {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly myacctid = this.datahelperProvider.getMyAcctId();
  private readonly home = inject(ParamProvider).keyword_search;
  private readonly lists = inject(HomeLists);
  private readonly destroyRef = inject(DestroyRef);

  /** One of the `searchers`. */
  readonly flag = input.required<number>();
  readonly tag = output<string>();
  readonly artist = output<User>();
  readonly audition = output<ListedAudition>();
  readonly agency = output<Person>();
  protected readonly shown = shown;
  protected readonly searchers = searchers;

  // What home has loaded already isn't loaded again.
  protected readonly artist_list = whole(
    async () => (this.home.artistlist?.length ? [...this.home.artistlist] : this.lists.artists()),
    ({ acctid }) => acctid,
  );
  protected readonly hot_audition_list = whole(
    async () => (this.home.auditionlist?.length ? [...this.home.auditionlist] : this.lists.auditions()),
    ({ idx }) => idx,
  );
  protected readonly hashtag_list = whole(
    async () => [...(await this.httpSendProvider.send_user_hashtag_list(this.myacctid)).lists],
    (tag) => tag,
  );
  protected readonly biz_recommend_list = whole(async () => {
    const { lists } = await this.httpSendProvider.send_biz_best_list(this.myacctid);
    const rows = lists.filter(notBlocked(this.datahelperProvider));
    return rows.map(preparedCompany).map(agency);
  }, ({ acctid }) => acctid);

  ngOnInit() {
    void this.load();
  }

  /** One after another, and what fails holds nothing up. Once something is searched for, the rest isn't needed. */
  private async load() {
    const { artist_list, hot_audition_list, hashtag_list, biz_recommend_list } = this;
    const lists = {
      [searchers.agency]: [artist_list, hot_audition_list, hashtag_list, biz_recommend_list],
      [searchers.member]: [artist_list, hot_audition_list, biz_recommend_list],
      [searchers.guest]: [hot_audition_list, biz_recommend_list],
    }[this.flag()];
    for (const list of lists ?? []) if (!this.destroyRef.destroyed) await list.restart();
  }
}

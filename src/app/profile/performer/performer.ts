import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Flag } from '@app/common/people/flag';
import { Openers } from '@app/common/openers/openers';
import { EntryGrid, entryFeed } from './entry-grid';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { type Star, starFeed, StarGrid } from './star-grid';
import { AuthorStories, AuthorStoryList } from '@app/common/stories/author-stories';
import { StoryActions, type StoryPlace } from '@app/common/stories/story-actions';
import { Segments } from '@app/common/ui/segments';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { Credits } from './credits';

/** What a profile shows below its head, by the names of the segments. */
type Segment = 'Commu_Tab' | 'Challenge' | 'My_Star' | 'Stars';

type Place = 'tab/profile' | 'profile/usr' | 'profile/usr2';
/** Where stars who are tapped show. Above the last of these pages stands no other one. */
const above: Partial<Record<Place, Place>> = { 'tab/profile': 'profile/usr', 'profile/usr': 'profile/usr2' };

/** Stars show for so many days that they have something new. */
const fresh = 7;

/** A performer's profile: one's own and everybody else's. The tag holds what the page offers under the name. */
@Component({
  selector: 'app-performer',
  imports: [AuthorStoryList, Credits, EntryGrid, Flag, IonButton, ProfileHead, Segments, StarGrid, TranslatePipe],
  templateUrl: './performer.html',
  styleUrl: './performer.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Performer {
  private readonly param = inject(ParamProvider);
  private readonly life = inject(DestroyRef);
  private readonly utilHelper = inject(UtilHelper);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly actions = inject(StoryActions);
  private readonly openers = inject(Openers);
  private readonly navigation = inject(NavController);
  private readonly analytics = inject(Analytics);

  readonly user = input.required<Live<User>>();
  /** The route of the page. */
  readonly from = input.required<Place>();
  /** Whether taps that open something count yet. */
  readonly ready = input.required<() => boolean>();

  protected readonly acctid = computed(() => Number(this.user()().acctid));
  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.acctid()));
  protected readonly hasTalent = computed(() => this.mine() || this.datahelperProvider.acct_type() === 'biz');
  protected readonly place = computed<StoryPlace>(() => ({ prev_page: this.from(), ready: this.ready(), profile: this.acctid }));

  protected readonly segments = computed((): readonly Segment[] => ['Commu_Tab', 'Challenge', this.mine() ? 'My_Star' : 'Stars']);
  protected readonly segment = signal<Segment>('Commu_Tab');
  protected readonly stories = new AuthorStories(this.acctid);
  protected readonly entries = entryFeed(this.acctid);
  protected readonly stars = starFeed(this.acctid);

  protected readonly starsLead = computed(() => !!above[this.from()]);
  /** Only one's own stars say that they have something new, until one has looked. */
  protected readonly updated = ({ acctid, updateddate }: Star) =>
    this.mine() &&
    !!updateddate &&
    this.datahelperProvider.getLeftDays(updateddate) >= -fresh &&
    !this.datahelperProvider.checkMyStarNewIco(acctid, updateddate);

  /** All of it, whatever shows. */
  async load() {
    for (const load of [() => this.loadStars(), () => this.stories.load(), () => this.entries.restart()]) {
      // Whoever signs out or goes on meanwhile leaves nothing behind that still asks.
      if (this.life.destroyed) return;
      await load();
    }
  }

  loadStars() {
    return this.stars.restart();
  }

  protected write() {
    if (this.ready()()) this.actions.write({ prev: this.from() });
  }

  protected goMyProfileDetail() {
    if (!this.ready()()) return;
    this.utilHelper.btnFeedback();
    void this.param.openPage('profile-usr-detail', { userdata: this.user(), prev_page: 'profile' });
  }

  protected goMyFanList() {
    if (!this.ready()()) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward('/myfan-list');
  }

  protected async goUserHome(star: Star) {
    const session = this.datahelperProvider;
    const as = above[this.from()] === 'profile/usr2' ? 'profile/usr2' : undefined;
    if (!this.ready()() || !(await this.openers.open('user', star.acctid, { from: 'tab/profile', as }))) return;
    if (this.updated(star)) session.setMyStarNewIco(star.acctid, session.getNowDate());
    this.analytics.count('click_home_userinfo', { idx: star.acctid });
  }
}

import {
  ChangeDetectionStrategy, ChangeDetectorRef, Component, computed, DestroyRef, effect, inject, signal, untracked, viewChild,
} from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Page } from '@app/common/page/page';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { pageOf } from '@app/core/param/pages';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { onPause } from '@app/device/lifecycle';
import { Router } from '@angular/router';
import { modes } from '@app/core/param/records/challenges';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ViewerHeader } from './header/header';
import { Lineup } from './lineup';
import { isAlone, isWhole, offers, type Route, viewers } from './modes';
import { EntryActions } from './panels/entry-actions';
import { EntryBar } from './panels/entry-bar';
import { Showing } from './showing';
import { Strip } from './strip/strip';
import { EntryText } from './text/entry-text';

/** A challenge that is new to someone tells about itself once they have seen its first entry for so long. */
const introduction = 500;

/** Entries of challenges, one on the screen at a time. A finger moves on to the next one. */
@Component({
  selector: 'app-pages-chall',
  imports: [EntryBar, EntryText, IonSpinner, Picture, RetryRow, Strip, TranslatePipe, ViewerHeader],
  providers: [EntryActions, Lineup, Showing],
  templateUrl: './viewer.html',
  styleUrl: './viewer.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ViewerPage extends Page<Route> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly strip = viewChild.required(Strip);
  protected readonly lineup = inject(Lineup);
  protected readonly showing = inject(Showing);
  protected readonly actions = inject(EntryActions);
  protected readonly ass = AppAssets;

  protected readonly viewer = viewers[pageOf(inject(Router).url).slice(1) as Route];
  /** Whoever opens one entry without its challenge learns nothing about that. */
  protected readonly informed = !isAlone(this.record.flg) || !!this.record.challenge_data?.idx;
  protected readonly awake = signal(false);
  /** What stands for a challenge without entries. */
  protected readonly cover = computed(() => {
    const { imageX, imageX_en } = this.showing.challenge();
    return this.param.inLanguage(imageX?.[0], imageX_en?.[0]);
  });

  constructor() {
    super();
    this.showing.open(this.record);
    const seen = computed(() => this.awake() && (!!this.showing.entry() || this.lineup.empty()));
    effect(() => isWhole(this.record.flg) && seen() && this.timers.after(introduction, () => this.introduce()));
    effect(() => {
      const made = this.awake() && this.actions.made();
      if (made) untracked(() => void this.actions.offerToShare(made));
    });
    inject(DestroyRef).onDestroy(onPause(() => this.strip().rest()));
  }

  override ionViewDidEnter() {
    super.ionViewDidEnter();
    this.awake.set(true);
  }

  /** Whoever comes back finds the video where they left it, and starts it with a tap. */
  override ionViewWillLeave() {
    super.ionViewWillLeave();
    this.strip().rest();
    this.awake.set(false);
    // Nobody else looks for changes in a page under another one.
    this.changes.detectChanges();
  }

  /** Whoever signs in to pick an entry comes back to that one. */
  protected override seen() {
    return { ...this.record, ...this.showing.now() };
  }

  protected openAuthor(touched: 'picture' | 'name') {
    if (touched === 'picture' && this.viewer.author === 'close') return void this.close();
    if (this.ui_didenter) void this.actions.goUserHome(this.showing.entry()!().acctid);
  }

  /** The entry, where it can be shared; members can do more with it. */
  protected readonly shared = computed(() => (offers.options(this.showing.mode()) ? this.showing.entry() : undefined));
  protected readonly options = computed(() => (this.datahelperProvider.isMember() ? this.shared() : undefined));
  protected readonly leave = () => this.close();

  protected viewInfo() {
    this.utilHelper.btnFeedback();
    const data = this.showing.challenge();
    this.param.chall_info = { data, learned: (details) => this.showing.learn(data.idx, details) };
    void this.utilHelper.openPopup('challengeInfo', {});
  }

  protected createClgpost() {
    if (this.ui_didenter) this.actions.createClgpost();
  }

  protected turned(by: 1 | -1) {
    const list = this.showing.list() === 'Hot_List' ? 'hotpost' : 'newpost';
    this.analytics.count(`slide_challenge_${list}_${by > 0 ? 'next' : 'prev'}`, { id: this.showing.challenge().idx });
  }

  private introduce() {
    const { getClgPostView, addClgPostView } = this.datahelperProvider;
    const { idx } = this.showing.challenge();
    if (!this.awake() || getClgPostView().includes(idx)) return;
    addClgPostView(idx);
    // Of a survival challenge, the page before has told everything.
    if (this.showing.mode() === modes.challenge) this.viewInfo();
  }
}

import { inject, Injectable } from '@angular/core';
import { Analytics } from '../analytics/analytics';
import { busyWhile } from '@app/core/api/calls';
import { refused, type Reply } from '@app/core/api/command';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Live } from '@app/core/live';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import type { NewStory } from '@app/core/param/records/community';
import { reported } from '@app/core/param/records/settings';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import type { Story } from '@app/core/story';
import { alerts, questions } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Gate } from '../gates/gate';
import { Finder } from '../openers/finder';
import { Openers } from '../openers/openers';
import { Liking } from '../records/liking';
import { liked } from '../records/toggle';
import { asWritten, Translator } from '../translate';
import { type Options, OptionSheet } from '../ui/option-sheet';
import { Stories } from '../records/stories';
import { applyVote } from '../records/story';

/** The page on which a story is shown. */
export type StoryPlace = {
  /** Its route. */
  prev_page: string;
  /** Whether taps that open something count yet. */
  ready: () => boolean;
  /** On somebody's profile, their account: their name opens it no second time. */
  profile?: () => number;
  /** What authors can do here with their own stories, made from what they can do everywhere. */
  ownOptions?: (story: Live<Story>, options: Record<'MODIFY' | 'DELETE', () => unknown>) => Options;
};

/** What people do with a story, wherever it is shown. */
@Injectable({ providedIn: 'root' })
export class StoryActions {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly param = inject(ParamProvider);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly gate = inject(Gate);
  private readonly liking = inject(Liking);
  private readonly finder = inject(Finder);
  private readonly openers = inject(Openers);
  private readonly sheet = inject(OptionSheet);
  private readonly stories = inject(Stories);
  private readonly translator = inject(Translator);

  /** Nobody votes twice: whatever is chosen, a story that has the person's vote has this one, and comes with it. */
  private readonly voting = new Deed<{ idx: number; option: number }, Reply, undefined, number>('poll', {
    about: ({ idx }) => idx,
    keep: ({ idx }) => idx,
    send: ({ idx, option }) => this.httpSendProvider.send_post_vote(this.me(), idx, option),
    find: async (idx) => ((await this.finder.story(idx))?.().voteflg ? { result: 200 } : undefined),
  });

  /** Opens the editor for a new story, if this person may write one. */
  write(record: NewStory) {
    const { acct_type, getMyName, getCountryCode } = this.datahelperProvider;
    this.utilHelper.btnFeedback();
    this.fcm.abrLog('community_post_add', acct_type(), getCountryCode() || 'null', this.me());
    const open = () => {
      void this.param.openPage('post/create', record);
      this.analytics.count('click_community_create', { nicknm: getMyName() });
    };
    if (this.gate.story(origins.elsewhere, open)) open();
  }

  goPostDetail(story: Live<Story>, { ready, prev_page }: StoryPlace) {
    if (!ready()) return;
    const { idx } = story();
    this.utilHelper.btnFeedback();
    void this.param.openPage('post', { data: story, prev_page });
    this.analytics.count('click_community_post', { idx });
    this.note('community_post_view', idx);
  }

  /** Opens the profile of whoever wrote a story or a comment. */
  async goUserHome({ acctid }: { acctid: number }, { ready, profile }: StoryPlace) {
    if (!ready() || profile?.() === Number(acctid)) return;
    this.utilHelper.btnFeedback();
    if (!this.gate.member(origins.elsewhere, 'need_login_community_page_userinfo')) return;
    const idx = Number(acctid);
    if (await this.openers.open('user', idx, { from: 'tab/home' })) this.analytics.count('click_community_userinfo', { idx });
  }

  async sendPostLike(story: Live<Story>) {
    this.note('community_like', story().idx);
    if (!this.gate.member(origins.elsewhere, 'need_login_community_page_like')) return;
    await this.liking.turn(story, liked, {
      author: Number(story().acctid),
      send: (like) => this.httpSendProvider.send_post_like(like),
      events: ['added_community_like', 'deleted_community_like'],
    });
  }

  /** Votes for an option, from 1, once the person has confirmed it. */
  async sendPostVote(story: Live<Story>, option: number) {
    const { voteend, voteflg, willvote } = story();
    if (voteend) return this.utilHelper.presentToast('Vote_End_Txt', 'middle');
    if (!this.gate.member(origins.elsewhere)) return;
    if (voteflg) return this.utilHelper.presentToast('Vote_Already', 'middle');
    if (willvote) return;
    const chosen = (willvote?: number) => story.update((now) => ({ ...now, willvote }));
    chosen(option);
    await busyWhile(this.vote(story, option));
    chosen();
  }

  private async vote(story: Live<Story>, option: number) {
    if (!(await this.utilHelper.agrees(questions.vote))) return;
    const { idx } = story();
    const reply = await this.voting.do({ idx, option });
    if (!reply || refused(reply)) return;
    if (!story().voteflg) story.update((now) => applyVote(now, option));
    this.utilHelper.presentToast(story().voteflg === option ? 'Vote_Done' : 'Vote_Already', 'middle');
  }

  popPostOption(story: Live<Story>, { prev_page, ownOptions }: StoryPlace) {
    const own = { MODIFY: () => this.modify(story), DELETE: () => this.delete(story) };
    const others = { REPORT: () => this.report(story, prev_page), ...this.translation(story) };
    void this.sheet.open(this.datahelperProvider.isMe(story().acctid) ? (ownOptions?.(story, own) ?? own) : others);
  }

  /** The option that translates, or shows the author's own words again. */
  translation(story: Live<Story>): Options {
    return { [story().trans ? 'Original' : 'Translate']: () => this.translate(story) };
  }

  async translate(story: Live<Story>) {
    story.update(await this.translator.toggle(story(), 'content'));
  }

  /** Completes with whether the story is gone. */
  private async delete(story: Live<Story>) {
    if (!(await this.utilHelper.agrees(questions.deletePost))) return false;
    const { idx } = story();
    const reply = await this.httpSendProvider.send_post_delete(idx, this.me());
    if (refused(reply)) {
      this.utilHelper.alertShow(alerts.failed, reply.result);
      return false;
    }
    this.stories.deleted.next(idx);
    this.utilHelper.presentToast('Post_Deleted', 'middle');
    this.analytics.count('deleted_community_post', { idx });
    return true;
  }

  /** The editor needs all of the story, its tags too. */
  private async modify(story: Live<Story>) {
    const isHere = this.param.stay();
    if (story().hashtag === undefined) await this.finder.story(story().idx);
    if (isHere()) await this.param.openPage('post/modify', { data: story, prev: 'tab/commu' });
  }

  private report(story: Live<Story>, prev_page: string) {
    return this.param.openPage('util/report', { tagtype: reported.story, data: asWritten(story(), 'content'), prev_page });
  }

  private note(what: string, idx: number) {
    this.fcm.abrLog(what, this.datahelperProvider.acct_type(), `community_post_id_${idx}`, this.me());
  }

  private me() {
    return this.datahelperProvider.getMyAcctId();
  }
}

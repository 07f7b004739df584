import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, linkedSignal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { CompanyCard } from '@app/common/cards/company-card';
import { Gate } from '@app/common/gates/gate';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { scrapped } from '@app/common/records/toggle';
import { Sharing } from '@app/common/share/sharing';
import { Slider } from '@app/common/slider/slider';
import { questions } from '@app/common/thread/comments';
import { Thread } from '@app/common/thread/thread';
import { ThreadField } from '@app/common/thread/thread-field';
import { ThreadList } from '@app/common/thread/thread-list';
import { type Translatable, Translator } from '@app/common/translate';
import { LinkedText } from '@app/common/ui/linked-text';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { Picture } from '@app/common/ui/picture';
import { TranslateButton } from '@app/common/ui/translate-button';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Audition } from '@app/core/audition';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { origins } from '@app/core/param/origins';
import { pageOf } from '@app/core/param/pages';
import { reported } from '@app/core/param/records/settings';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { Auditioning } from './auditioning';
import { Recruiting } from './recruiting';
import { barrier, isOver, stageText } from './stage';

/** What an agency wrote about its audition; it can be read translated. */
const written = ['title', 'content', 'guide1', 'guide2'] as const;
type Written = Translatable<(typeof written)[number]>;
const wordsOf = ({ title, content, guide1, guide2 }: Audition): Written => ({ title, content, guide1, guide2 });
const sameWords = (a: Written, b: Written) => written.every((field) => a[field] === b[field]);

const missions: [field: 'mission1' | 'mission2' | 'mission3', name: TextKey][] = [
  ['mission1', 'Mission_Video'], ['mission2', 'Mission_Photo'], ['mission3', 'Mission_Text'],
];

/** One audition: what is looked for and by whom, with questions to its agency. */
@Component({
  selector: 'app-audi-home',
  imports: [
    CompanyCard, IonButton, IonContent, IonFooter, IonHeader, LinkedText, PageBar, Picture, Slider, ThreadField, ThreadList, TranslateButton,
    TranslatePipe, When, WrittenIn,
  ],
  templateUrl: './audition.html',
  styleUrl: './audition.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AuditionPage extends Page<'audi' | 'audi2'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly translator = inject(Translator);
  private readonly sharing = inject(Sharing);
  private readonly openers = inject(Openers);
  private readonly sheet = inject(OptionSheet);
  private readonly gate = inject(Gate);
  private readonly analytics = inject(Analytics);
  private readonly recruiting = inject(Recruiting);
  protected readonly auditioning = inject(Auditioning);
  protected readonly ass = AppAssets;
  protected readonly scrapped = scrapped;

  /** "audi2" stands above the profile of the audition's agency. */
  protected readonly route = pageOf(inject(Router).url).slice(1) as 'audi' | 'audi2';
  protected readonly audition = this.record.data;
  protected readonly bizdata = this.record.bizdata;
  protected readonly isOwn =
    this.datahelperProvider.acct_type() === 'biz' && this.datahelperProvider.isMe(this.bizdata.acctid);
  protected readonly isMember = this.datahelperProvider.isMember;

  protected readonly stage = computed(() => stageText(this.audition(), this.isOwn));
  protected readonly isOver = computed(() => isOver(this.audition()));
  protected readonly isOpen = computed(() => !barrier(this.audition()));
  protected readonly missions = computed(() => missions.flatMap(([field, name]) => (this.audition()[field] ? name : [])));

  private readonly original = computed(() => wordsOf(this.audition()), { equal: sameWords });
  /** In the agency's own words, or translated. */
  protected readonly words = linkedSignal<Written>(() => this.original());

  protected readonly thread = new Thread({
    about: this.audition,
    name: `audition ${this.idx}`,
    kind: 'questions',
    texts: questions('Audition_QNA'),
    load: async () => {
      return (await this.httpSendProvider.send_qna_list(this.idx, this.myacctid())).map((row) => ({ ...row, ddate: row.createddate }));
    },
    create: (said) => this.httpSendProvider.send_qna_create({ idx: this.idx, ...said }),
    remove: (idx) => this.httpSendProvider.send_qna_delete(idx, this.myacctid()),
    owner: () => this.bizdata.acctid,
    added: () => this.analytics.count('added_audition_qna', { idx: this.idx }),
  });

  private readonly talk = viewChild.required<unknown, ElementRef<HTMLElement>>(ThreadList, { read: ElementRef });

  constructor() {
    super();
    const loaded = this.thread.load();
    if (this.record.part) void loaded.then(() => this.timers.after(30, () => this.talk().nativeElement.scrollIntoView({ behavior: 'smooth' })));
  }

  protected count(people?: number) {
    return (people ?? 0).toLocaleString();
  }

  protected photoView(index: number) {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.audition().imageX ?? [], index });
  }

  protected async doTranslate() {
    this.words.update(await this.translator.toggle(this.words(), ...written));
  }

  protected doShareAudition() {
    const { title, image } = this.audition();
    this.analytics.count('click_audition_share', { idx: this.idx });
    return this.sharing.share({
      link: `audition,${this.idx}`,
      picture: image?.[0],
      korean: `당신에게 딱 맞는 오디션이 바로 여기! [${title}] 오디션이 궁금하다면?`,
      english: `The auditions that are perfect for you are right here! [${title}] Curious about them?`,
    });
  }

  protected popAuditionOption() {
    const share = !this.isOver() && { Share: () => this.doShareAudition() };
    void this.sheet.open(
      this.isOwn
        ? {
            ...share,
            ...(share && { MODIFY: () => this.goAuditionModify() }),
            Audition_Close: () => this.popAuditionClose(),
            Audition_Delete: async () => (await this.recruiting.delete(this.audition)) && this.close(),
          }
        : { ...share, REPORT: () => this.report() },
    );
  }

  protected popAuditionClose() {
    return this.recruiting.close(this.audition);
  }

  private goAuditionModify() {
    return this.param.openPage('audi/modify', { bizdata: this.bizdata, data: this.audition, prev: this.route });
  }

  private report() {
    return this.param.openPage('util/report', { tagtype: reported.audition, data: this.audition(), prev_page: 'audi' });
  }

  protected goApplyList() {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    const prev = this.route === 'audi' ? 'audi/home' : 'audi/home2';
    void this.param.openPage('audi/applylist', { bizdata: this.bizdata, auditiondata: this.audition, prev });
  }

  /** Opens the agency's profile, or goes back to it. */
  protected goBizHome() {
    if (!this.ui_didenter) return;
    if (this.route === 'audi2') return void this.close();
    if (this.gate.member(origins.audition)) void this.openers.open('agency', this.bizdata.acctid, { from: 'audi' });
  }

  /** Opens the profile of whoever wrote a question or an answer. */
  protected goUserHome(acctid: number) {
    if (acctid === this.bizdata.acctid) return this.goBizHome();
    if (this.ui_didenter && this.gate.member(origins.audition)) void this.openers.open('user', acctid, { from: 'tab/home' });
  }

  protected ask() {
    if (this.gate.user(origins.audition, 'need_login_audition_qna')) this.thread.asking.set(true);
  }

  /** Whoever may answer questions doesn't ask them. */
  protected get mayAsk() {
    return this.datahelperProvider.acct_type() !== 'biz';
  }

  private get idx() {
    return this.audition().idx;
  }

  private myacctid() {
    return this.datahelperProvider.getMyAcctId();
  }
}

import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { Analytics } from '@app/common/analytics/analytics';
import { CompanyCard } from '@app/common/cards/company-card';
import { Gate } from '@app/common/gates/gate';
import { MediaShow } from '@app/common/media/media-show';
import { Openers } from '@app/common/openers/openers';
import { Page } from '@app/common/page/page';
import { Sharing } from '@app/common/share/sharing';
import { kindsOf } from '@app/common/shop-items/kinds';
import { Price } from '@app/common/shop-items/price';
import { optionsOf } from '@app/common/shop-items/prices';
import { Stars } from '@app/common/shop-items/stars';
import { ThreadField } from '@app/common/thread/thread-field';
import { ThreadList } from '@app/common/thread/thread-list';
import { PageBar } from '@app/common/ui/page-bar';
import { TranslateButton } from '@app/common/ui/translate-button';
import { Video } from '@app/common/ui/video';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { origins } from '@app/core/param/origins';
import { openedFor } from '@app/core/param/records/shops';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { PointsBar } from '../points/points-bar';
import { ProductLog } from '../points/product-log';
import { StoreBar } from '../store/store-bar';
import { StoreFacts } from '../store/store-facts';
import { HostBar } from './host-bar';
import { ItemOptions } from './options';
import { ItemParts, type Part } from './parts';
import { ItemPlace } from './place';
import { questionsAbout } from './questions';
import { ReviewFeed } from './review-feed';
import { ItemReviews } from './reviews';
import { shopOf } from './shops';
import { ItemWords } from './words';

/** An item of either shop: what it is, what its buyers say, and what people ask about it. */
@Component({
  selector: 'app-shop-home',
  imports: [
    CompanyCard, HostBar, IonButton, IonContent, IonFooter, IonHeader, ItemOptions, ItemParts, ItemPlace, ItemReviews, MediaShow, PageBar,
    PointsBar, Price, Stars, StoreBar, StoreFacts, ThreadField, ThreadList, TranslateButton, TranslatePipe, Video, WrittenIn,
  ],
  templateUrl: './item-page.html',
  styleUrl: './item-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ItemPage extends Page<'shop' | 'shop2' | 'cashshop/info'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly sharing = inject(Sharing);
  private readonly openers = inject(Openers);
  private readonly gate = inject(Gate);
  private readonly log = inject(ProductLog);
  protected readonly ass = AppAssets;

  protected readonly shop = shopOf(inject(Router).url);
  /** This page stands above the orders from which the item was opened. */
  private readonly isAboveOrders = inject(Router).url.startsWith('/shop2');
  protected readonly item = this.record.data;
  private todo = this.record.flg;

  protected readonly words = new ItemWords(this.item);
  protected readonly kinds = computed(() => kindsOf(this.item(), this.param));
  protected readonly options = computed(() => optionsOf(this.item()));
  /** The key of the chosen option; 0 before. */
  protected readonly option = signal(this.record.option ?? 0);
  protected readonly video = computed(() => this.param.inLanguage(this.item().video, this.item().video_en));
  protected readonly details = computed(() => this.param.inLanguage(this.item().image2, this.item().image2_en));

  protected readonly isUser = computed(() => this.datahelperProvider.acct_type() === 'usr');
  protected readonly isHost = computed(
    () => this.datahelperProvider.acct_type() === 'host' && this.datahelperProvider.isMe(this.item().hostid),
  );
  protected readonly mayReview = computed(() => this.isUser() && this.shop.reviews.after.includes(Number(this.item().orderstate)));
  protected readonly ready = () => this.ui_didenter;

  protected readonly reviews = new ReviewFeed(this.item, this.shop);
  protected readonly questions = questionsAbout(this.item, this.shop, () => this.show('questions'));
  /** Which of the two is shown. */
  protected readonly part = signal<Exclude<Part, 'about'>>('reviews');
  private readonly choices = viewChild.required(ItemOptions, { read: ElementRef<HTMLElement> });
  private readonly about = viewChild.required<ElementRef<HTMLElement>>('about');
  private readonly talk = viewChild.required<ElementRef<HTMLElement>>('talk');

  constructor() {
    super();
    const loaded = this.reviews.more().then(() => this.questions.load());
    if (this.record.part) void loaded.then(() => this.show('questions'));
    const { entered } = this.shop.counts;
    if (entered) this.analytics.count(entered, { idx: this.idx });
  }

  override ionViewDidEnter() {
    super.ionViewDidEnter();
    const { todo } = this;
    this.todo = openedFor.reading;
    if (todo === openedFor.reviewing && this.isUser()) void this.openReviewEditor();
    if (todo !== openedFor.asking) return;
    this.ask();
    this.show('questions');
  }

  protected override seen() {
    return { ...this.record, flg: this.todo, option: this.option() };
  }

  protected show(part: Part) {
    this.utilHelper.btnFeedback();
    if (part !== 'about') this.part.set(part);
    const place = part === 'about' ? this.about() : this.talk();
    // What it shows now has to stand there first.
    this.timers.after(30, () => place.nativeElement.scrollIntoView({ behavior: 'smooth' }));
  }

  protected showOptions() {
    this.choices().nativeElement.scrollIntoView({ behavior: 'smooth', block: 'center' });
  }

  protected ask() {
    if (this.gate.user(origins.elsewhere, this.shop.counts.guestAsked)) this.questions.asking.set(true);
    else if (this.shop.isLogged) this.log.note('shop_qna', this.idx);
  }

  protected photoView() {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.details() ?? [] });
  }

  protected share() {
    this.analytics.count(this.shop.counts.shared, { idx: this.idx });
    const [picture] = this.item().image ?? [];
    return this.sharing.share({ link: `${this.shop.link},${this.idx}`, picture, ...this.shop.invitation(this.words.title()) });
  }

  protected async goHostHome() {
    if (!this.ui_didenter || !this.gate.member(origins.elsewhere, this.shop.counts.guestSawHost)) return;
    const host = Number(this.item().hostid);
    if (await this.openers.open('host', host, { from: 'shop' })) this.analytics.count('click_hostinfo', { idx: host });
  }

  /** Opens the profile of whoever wrote a review, a question or an answer. */
  protected goWriter(acctid: number) {
    if (acctid === Number(this.item().hostid)) return void this.goHostHome();
    if (this.ui_didenter && this.gate.member(origins.elsewhere)) void this.openers.open('user', acctid, { from: 'tab/home' });
  }

  /** One's own orders. An item that was opened from there goes back to them. */
  protected goMyBuylist() {
    if (this.isAboveOrders) return void this.close();
    if (this.ui_didenter) void this.param.openPage('my-buylist', { data: this.item, prev_page: 'shop' });
  }

  protected goReviewCreate() {
    if (this.ui_didenter && this.mayReview()) void this.openReviewEditor();
  }

  private openReviewEditor() {
    return this.param.openPage(this.shop.reviews.page, { data: this.item, prev: this.shop.page });
  }

  private get idx() {
    return this.item().idx;
  }
}

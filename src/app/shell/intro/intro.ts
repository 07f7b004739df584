import { ChangeDetectionStrategy, Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Picture } from '@app/common/ui/picture';
import { Slider } from '@app/common/slider/slider';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import { ParamProvider } from '@app/core/param/param';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { isPlatform } from '@ionic/core/components';
import { LaunchProvider } from '../start-up/launch';

const lastSlide = 5;

/** Shows a new person what Zelvoria is: a film, then pictures. The last one offers the two ways in. */
@Component({
  selector: 'app-intro',
  imports: [IonButton, IonContent, Picture, Slider, TranslatePipe],
  templateUrl: './intro.html',
  styleUrl: './intro.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class IntroPage {
  protected readonly end_ui = signal(false);
  /** The film: 1 without sound, 2 with sound, 3 not on screen. */
  protected readonly sound_ui = signal<1 | 2 | 3>(1);
  protected readonly param = inject(ParamProvider);
  protected readonly pictures = computed(() => {
    const code = this.param.locale_ui();
    const language = code === 'ko' ? 'kr' : code;
    return ([1, 2, 3, 4, 5] as const).map((n) => AppAssets[`tutorial_${language}_${n}`]);
  });

  /** What the pictures say. */
  protected readonly words = ['Intro_1', 'Intro_2', 'Intro_3', 'Intro_4', 'Intro_5'] as const;

  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);
  private readonly launch = inject(LaunchProvider);
  private readonly nav = inject(NavController);
  private readonly slider = viewChild.required(Slider);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  ionViewDidEnter() {
    this.play();
  }

  ionViewWillLeave() {
    this.video().nativeElement.pause();
  }

  protected moveTo(index: number) {
    this.end_ui.set(index === lastSlide);
    this.sound_ui.set(index ? 3 : 2);
    const video = this.video().nativeElement;
    if (index) return video.pause();
    video.muted = false;
    video.load();
    this.play();
  }

  protected filmEnded() {
    this.sound_ui.set(3);
    this.slider().slideNext();
  }

  protected videoSound() {
    const video = this.video().nativeElement;
    video.muted = !video.muted;
    this.sound_ui.set(video.muted ? 1 : 2);
    this.play();
  }

  /** At once: the slides between would bring their pictures and this button back for a moment. */
  protected skipWalkthrough() {
    this.slider().slideTo(lastSlide, 'instant');
  }

  /** The kind of account comes first: home loads what a guest may see. */
  protected async goHome() {
    await this.leave('hometab');
    await this.datahelperProvider.setAcctTypeFromLocal('guest');
    await this.launch.letGuestIn();
  }

  protected async goLogin() {
    await this.leave('signup');
    this.param.signup_type = origins.intro;
    await this.nav.navigateRoot('/login', { replaceUrl: true });
    this.param.appinit.set(true);
  }

  private leave(way: 'hometab' | 'signup') {
    const os = isPlatform('android') ? 'android' : isPlatform('ios') ? 'ios' : 'none';
    this.utilHelper.btnFeedback(tick);
    this.analytics.note(`tutorial_go_${way}`, { os });
    this.fcm.abrLog('tutorial_go', way, os, 0);
    return this.datahelperProvider.setIntro();
  }

  /** A browser may refuse to play with sound before the first touch. */
  private play() {
    this.video().nativeElement.play().catch(() => undefined);
  }
}

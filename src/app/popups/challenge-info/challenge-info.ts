import { ChangeDetectionStrategy, Component, computed, effect, ElementRef, inject, signal, viewChild } from '@angular/core';
import { ChallengeWords } from '@app/common/cards/challenge-words';
import { Loading } from '@app/common/lists/loading';
import { challengeDetails, survival } from '@app/common/records/challenges';
import { Sharing } from '@app/common/share/sharing';
import { GuideCard } from '@app/common/ui/guide-card';
import { onReturn } from '@app/common/ui/near-screen';
import { Picture } from '@app/common/ui/picture';
import { Video } from '@app/common/ui/video';
import { HttpSendProvider } from '@app/core/api/http-send';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { injectPopup } from '@app/core/ui/popups';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonContent } from '@ionic/angular/ion-content';
import { OverBar } from '../over-bar';

/** All about a challenge, over its viewer: what it asks for, when it runs, and what there is to win. */
@Component({
  selector: 'app-chall-info',
  imports: [ChallengeWords, GuideCard, IonContent, OverBar, Picture, TranslatePipe, Video],
  templateUrl: './challenge-info.html',
  styleUrl: './challenge-info.scss',
  host: { class: 'on-stage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChallInfoComponent {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly sharing = inject(Sharing);
  private readonly popup = injectPopup('challengeInfo');
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;

  private readonly record = this.param.chall_info;
  private readonly loading = new Loading();
  protected readonly challenge = signal(this.record.data);
  protected readonly sp_guide = signal(false);
  private readonly guide = viewChild('guide', { read: ElementRef<HTMLElement> });

  protected readonly round = computed(() => {
    const { clgtype, tournament } = this.challenge();
    return clgtype === survival ? tournament : undefined;
  });
  protected readonly film = computed(() => this.param.inLanguage(this.challenge().video, this.challenge().video_en));

  constructor() {
    let coming = this.load();
    onReturn(async () => {
      // It may have left before the network went.
      await coming;
      if (this.loading.state() === 'failed') coming = this.load();
    });
    effect(() => this.guide()?.nativeElement.scrollIntoView({ behavior: 'smooth' }));
  }

  /** One of the challenge's pictures: 0 on top, 1 the rewards, 2 the schedule. */
  protected picture(place: 0 | 1 | 2) {
    const { imageX, imageX_en } = this.challenge();
    return this.param.inLanguage(imageX?.[place], imageX_en?.[place]);
  }

  protected pageClose() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }

  protected shareClick() {
    const { idx, title = '', image } = this.challenge();
    void this.sharing.challenge({ idx, title, image });
  }

  /** Without the details, the modal shows what the viewer knew. */
  private load() {
    const [acctid, { idx }] = [this.datahelperProvider.getMyAcctId(), this.record.data];
    return this.loading.run(async (ask) => {
      const details = challengeDetails(await ask(() => this.httpSendProvider.send_challenge_info(acctid, idx), true));
      this.challenge.update((known) => ({ ...known, ...details }));
      this.record.learned?.(details);
      return 'ended';
    });
  }
}

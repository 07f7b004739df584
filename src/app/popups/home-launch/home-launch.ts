import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { launchPopup, ParamProvider } from '@app/core/param/param';
import { launchChoices } from '@app/core/ui/popup-kinds';
import { injectPopup } from '@app/core/ui/popups';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { first } from 'rxjs';

/** The invitation that home shows once, when the app starts. A tap on the picture leaves it open until its page is there. */
@Component({
  selector: 'app-home-main-popup',
  imports: [TranslatePipe],
  templateUrl: './home-launch.html',
  styleUrl: './home-launch.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeMainPopupComponent {
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly param = inject(ParamProvider);
  private readonly router = inject(Router);
  private readonly popup = injectPopup('homeLaunch');
  protected readonly picture = `assets/qd/main_popup${this.param.inLanguage('', `_${this.param.locale_ui()}`)}.jpg`;

  ionViewWillLeave() {
    this.param.home_main_ui = launchPopup.isOver;
  }

  protected open() {
    this.utilHelper.btnFeedback(tick);
    this.popup.answerAndStay({ flg: launchChoices.open });
    this.router.events.pipe(first((event) => event instanceof NavigationEnd || event instanceof NavigationError)).subscribe(() => this.popup.close());
  }

  protected notToday() {
    this.utilHelper.btnFeedback();
    this.popup.answer({ flg: launchChoices.notToday });
  }

  protected leave() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }
}

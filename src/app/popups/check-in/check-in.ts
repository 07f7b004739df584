import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { SessionStart } from '@app/common/session/session-start';
import { isUnanswered } from '@app/core/api/calls';
import { Deed } from '@app/core/api/deed';
import { HttpSendProvider } from '@app/core/api/http-send';
import { type Reply, refused } from '@app/core/api/command';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { uiData } from '@app/core/session/page-memory';
import { injectPopup } from '@app/core/ui/popups';
import { moments } from '@app/core/ui/store-review';
import { UtilHelperLite } from '@app/core/ui/util-helper-lite';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, close } from 'ionicons/icons';

/** The card on which a user collects a star a day. The star pieces come by mail. */
@Component({
  selector: 'app-daily-modal',
  imports: [IonButton, IonIcon, TranslatePipe],
  templateUrl: './check-in.html',
  styleUrl: './check-in.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DailyModalComponent {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly session = inject(SessionStart);
  private readonly utilHelper = inject(UtilHelperLite);
  private readonly param = inject(ParamProvider);
  private readonly popup = injectPopup('checkIn');
  protected readonly datahelper = inject(DatahelperProvider);

  /** Korean and Japanese say what is got before that it is got. */
  protected readonly verbLast = ['ko', 'ja'].includes(this.param.locale_ui());
  protected readonly reward = this.datahelper.getUiData(uiData.checkInReward);
  protected readonly cells = Array.from({ length: 28 }, (_, k) => k + 1);
  protected readonly sending = signal(false);
  /** Just now. */
  protected readonly checkedIn = signal(false);

  private readonly checkingIn = new Deed<string, Reply<{ attendcnt?: number }>>('check-in', {
    send: () => this.httpSendProvider.send_check_attendance(this.datahelper.getMyAcctId(), this.datahelper.getTimeZoneDiffHour()),
    // Before it, the day's star was still to be collected.
    find: async () => {
      const { attendflg, attendcnt } = await this.session.begin();
      return attendflg === 1 ? { result: 200, attendcnt } : undefined;
    },
    follow: ({ made }) => made,
  });

  constructor() {
    addIcons({ checkmark, close });
  }

  protected async doDailyCheck() {
    if (this.sending()) return;
    this.sending.set(true);
    const outcome = await this.checkIn().then(
      (done) => (done ? 'Attendance_Done' : 'Attendance_Fail'),
      (failure) => (isUnanswered(failure) ? undefined : 'Attendance_Fail'),
    );
    this.sending.set(false);
    if (outcome) this.utilHelper.presentToast(outcome, 'middle');
  }

  protected pageClose() {
    this.utilHelper.btnFeedback();
    this.popup.close();
  }

  private async checkIn() {
    const acctid = this.datahelper.getMyAcctId();
    const reply = await this.checkingIn.do('today');
    // Another phone or tab may have been quicker: then the session knows of the star.
    if (reply && refused(reply)) return (await this.session.begin()).attendflg === 1;
    if (!reply) return false;
    this.checkedIn.set(true);
    this.datahelper.setMyAttendFlg(1);
    this.datahelper.setMyAttend(Number(reply.attendcnt));
    this.param.new_badge.mail_all.set(1);
    this.param.new_badge.mail_refresh.set(1);
    this.utilHelper.gladOf(moments.checkIn, acctid);
    return true;
  }
}

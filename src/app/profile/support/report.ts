import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Page } from '@app/common/page/page';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Letter, LetterRoad } from './letter';
import { LetterFields } from './letter-fields';
import { subjectOf } from './subject';

class ReportLetter extends Letter {
  readonly reason = signal<number | undefined>(undefined);

  override missing(): readonly TextKey[] {
    return this.reason() === undefined ? ['Report_Reason', ...super.missing()] : super.missing();
  }
}

/** A person tells the team about someone or something that breaks the rules. */
@Component({
  selector: 'app-report',
  imports: [ApplyBar, IonContent, IonRadio, IonRadioGroup, LetterFields, TranslatePipe],
  templateUrl: './report.html',
  styleUrl: './report.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReportPage extends Page<'util/report'> {
  private readonly httpSendProvider = inject(HttpSendProvider);

  protected readonly subject = subjectOf(this.record);
  protected readonly road = new LetterRoad(
    `util/report ${this.subject.tagtype} ${this.subject.tagid}`,
    () => new ReportLetter(),
  );
  protected readonly reasons = ([1, 2, 3, 4, 5, 0] as const).map((value) => ({ value, text: `REPORT_INDEX_${value}` }) as const);

  protected checkIndex(reason: number) {
    this.utilHelper.btnFeedback(1);
    this.road.letter.reason.set(reason);
  }

  protected async sendReport() {
    const { tagtype, tagid, tagname, asTold } = this.subject;
    const { reason, text } = this.road.letter;
    const comment = asTold(reason() ?? 0, text.value());
    const command = (form: object) => this.httpSendProvider.send_report({ ...form, tagtype, tagid, tagname });
    if (await this.road.send(comment, command)) void this.close();
  }
}

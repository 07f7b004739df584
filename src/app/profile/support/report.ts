import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { tick } from '@app/core/ui/touch-feedback';
import { Letter, letterToTeam } from './letter';
import { LetterFields } from './letter-fields';
import { subjectOf } from './subject';

class Report extends Letter {
  readonly reason = signal<number | undefined>(undefined);

  constructor(private readonly subject: ReturnType<typeof subjectOf>) {
    super();
  }

  override missing(): readonly TextKey[] {
    return this.reason() === undefined ? ['Report_Reason', ...super.missing()] : super.missing();
  }

  override written() {
    return { comment: this.subject.asTold(this.reason() ?? 0, this.text.value()) };
  }
}

/** A person tells the team about someone or something that breaks the rules. */
@Component({
  selector: 'app-report',
  imports: [Editor, LetterFields, TranslatePipe],
  templateUrl: './report.html',
  styleUrl: './report.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ReportPage extends Page<'util/report'> {
  private readonly httpSendProvider = inject(HttpSendProvider);

  protected readonly subject = subjectOf(this.record);
  protected readonly reasons = ([1, 2, 3, 4, 5, 0] as const).map((value) => ({ value, text: `REPORT_INDEX_${value}` }) as const);
  protected readonly editing = letterToTeam({
    editor: `util/report ${this.subject.tagtype} ${this.subject.tagid}`,
    form: () => new Report(this.subject),
    send: (letter) => {
      const { tagtype, tagid, tagname } = this.subject;
      return this.httpSendProvider.send_report({ ...letter, tagtype, tagid, tagname });
    },
    sent: () => this.close(),
  });

  protected checkIndex(reason: number) {
    this.utilHelper.btnFeedback(tick);
    this.editing.form.reason.set(reason);
  }
}

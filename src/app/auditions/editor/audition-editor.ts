import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, viewChildren } from '@angular/core';
import type { DateWindow } from '@app/common/editing/end-dates';
import { RankedChoice } from '@app/common/forms/ranked-choice';
import { TapField } from '@app/common/forms/tap-field';
import { TextArea } from '@app/common/forms/text-area';
import { TextField } from '@app/common/forms/text-field';
import { MediaField } from '@app/common/media/media-field';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { crops } from '@app/core/param/records/media';
import { AppAssets } from '@app/core/static/app-assets';
import { offeredTalents } from '@app/core/static/categories';
import { UtilHelper } from '@app/core/ui/util-helper';
import { type AuditionForm, longest } from './audition-form';

const missions = [
  { field: 'mission1', label: 'Audtion_Mission1', hint: 'Audition_Guide_Txt1', add: 'Opt_Mission1' },
  { field: 'mission2', label: 'Audtion_Mission2', hint: 'Audition_Guide_Txt2', add: 'Opt_Mission2' },
  { field: 'mission3', label: 'Audtion_Mission3', hint: 'Audition_Guide_Txt3', add: 'Opt_Mission3' },
] as const;

/** Where an agency writes an audition: the posters first, as performers see it, and the missions last. */
@Component({
  selector: 'app-audition-editor',
  imports: [MediaField, RankedChoice, TapField, TextArea, TextField, TranslatePipe],
  templateUrl: './audition-editor.html',
  styleUrl: './audition-editor.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditionEditor {
  private readonly utilHelper = inject(UtilHelper);
  private readonly missionFields = viewChildren<TextArea>('area');

  readonly form = input.required<AuditionForm>();
  /** The days on which it may end. */
  readonly days = input.required<DateWindow>();
  readonly locked = input(false, { transform: booleanAttribute });

  protected readonly ass = AppAssets;
  protected readonly crops = crops;
  protected readonly longest = longest;
  protected readonly missions = missions;
  protected readonly categories = offeredTalents;

  protected async chooseEnd() {
    const { value } = this.form().texts.enddate;
    const days = this.days();
    // The calendar opens at its first day when the old end is over.
    const chosen = value() >= days.first && value() <= days.last ? value() : undefined;
    const answer = await this.utilHelper.openPopup('day', { title: 'Audition_Enddate', ...days, chosen });
    if (answer && !this.locked()) value.set(answer.date);
  }

  protected openMission(place: number) {
    this.form().opened.update((opened) => opened.map((is, k) => is || k === place));
    const { label } = missions[place];
    setTimeout(() => this.missionFields().find((field) => field.label() === label)?.focus());
  }
}

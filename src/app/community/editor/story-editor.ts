import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { endDateWindow } from '@app/common/editing/end-dates';
import { StateSwitch } from './state-switch';
import { filled } from '@app/common/forms/rules';
import { SeveralTexts } from '@app/common/forms/several-texts';
import { TapField } from '@app/common/forms/tap-field';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { Timers } from '@app/common/page/timers';
import { TagChips } from '@app/common/ui/tag-chips';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { type StoryForm, usualEnd } from './story-form';

/** Where a story is written: the words first, and everything else one tap away. */
@Component({
  selector: 'app-story-editor',
  imports: [StateSwitch, IonTextarea, MediaField, SeveralTexts, TagChips, TapField, TranslatePipe],
  templateUrl: './story-editor.html',
  styleUrl: './story-editor.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoryEditor {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly timers = new Timers();
  private readonly words = viewChild.required(IonTextarea);
  private readonly options = viewChild<SeveralTexts>('options');

  readonly form = input.required<StoryForm>();
  /** Tags to choose from. */
  readonly suggestions = input<readonly string[]>([]);
  readonly locked = input(false, { transform: booleanAttribute });

  /** 5 to 60 seconds, in a square. */
  protected readonly clip: ClipRules = { trimflg: clipLengths.aMinute, cropflg: clipFrames.square };
  protected readonly length = (now: number, most: number) => `${now}\u00a0/\u00a0${most}`;
  protected readonly onlyTagMissing = computed(() => filled(this.form().content()) && this.form().needsTag());
  protected readonly lastDay = computed(() => {
    const enddate = this.form().enddate();
    return enddate && this.datahelperProvider.getDateStringWithoutTZDue3(enddate);
  });
  private readonly days = endDateWindow(1);

  /** Whoever comes back to a story writes on behind its words. */
  async focus() {
    const field = await this.words().getInputElement();
    field.setSelectionRange(field.value.length, field.value.length);
    field.focus();
  }

  protected suggest(tag: string) {
    if (!this.locked()) this.form().tags.update(([, ...others]) => [tag, ...others]);
  }

  protected switchPoll(on: boolean) {
    const { hasPoll, options, enddate } = this.form();
    hasPoll.set(on);
    enddate.set(usualEnd());
    if (on) this.timers.after(400, () => this.options()?.focus());
    else options.update((texts) => texts.map(() => ''));
  }

  protected async chooseEnd() {
    const { enddate } = this.form();
    // A poll that is over opens the calendar at today.
    const chosen = enddate() >= this.days.first ? enddate() : undefined;
    const answer = await this.utilHelper.openPopup('day', { title: 'Vote_Enddate', ...this.days, chosen });
    if (answer && !this.locked()) enddate.set(answer.date);
  }
}

import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { periods, stages } from '@app/common/records/challenges';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { StageName } from '../about/stage-name';
import { SurvivalCourse } from './course';
import { type Step, stepsNow } from './steps';

type Look = {
  text: TextKey;
  /** Some steps are only told. */
  button?: 'solid' | 'outline';
  /** Whether it also says which round it is, or how many places are taken. */
  tells?: 'round' | 'places';
};

const looks: Record<Step, Look> = {
  join: { text: 'Tour_Apply_Button', button: 'solid', tells: 'places' },
  upload: { text: 'Tour_Apply_Button5', button: 'solid', tells: 'round' },
  full: { text: 'Tour_Apply_Button4', button: 'outline', tells: 'places' },
  own: { text: 'Tour_Apply_Button2', button: 'outline' },
  survivors: { text: 'Tour_Apply_Button3' },
  out: { text: 'Tour_Apply_Button6', button: 'outline', tells: 'round' },
  review: { text: 'Tour_Review_Process', button: 'outline' },
  invited: { text: 'Tour_User_Limit', button: 'outline' },
  vote: { text: 'Tour_Pick_Button', button: 'solid' },
  counting: { text: 'Tour_Rank_Ready' },
  ranking: { text: 'Tour_Rank_Final_Button', button: 'solid' },
};

/** Where a survival challenge stands, how long that lasts, and what one can do now. */
@Component({
  selector: 'app-stage-panel',
  imports: [IonButton, StageName, TranslatePipe],
  templateUrl: './stage-panel.html',
  styleUrl: './stage-panel.scss',
  host: { '[class]': 'mood()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StagePanel {
  protected readonly course = inject(SurvivalCourse);
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;
  protected readonly looks = looks;
  readonly busy = input(false);
  readonly take = output<Step>();

  protected readonly steps = computed(() => stepsNow(this.course.challenge(), this.course.entered()));
  protected readonly mood = computed(() => {
    const { timeflg, tstate } = this.course.challenge();
    if (timeflg === periods.over || tstate === stages.ended) return 'over';
    return this.course.runs() && tstate !== stages.uploading ? 'hot' : 'open';
  });
  /** What the team says to those who aren't invited. */
  protected readonly invitation = computed(() => {
    const { recruitmsg, recruitmsg_en } = this.course.challenge();
    return this.param.inLanguage(recruitmsg, recruitmsg_en);
  });
}

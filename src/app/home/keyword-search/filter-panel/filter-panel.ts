import { ChangeDetectionStrategy, Component, inject, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { offeredTalents } from '@app/core/static/categories';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';

/** Codes of the choice tables; a group of which nothing is chosen is missing. */
export type Choice = { sex?: number; age?: number; cat?: number };

/** What kind of performer an agency looks for. */
@Component({
  selector: 'app-filter-panel',
  imports: [IonButton, IonIcon, TranslatePipe],
  templateUrl: './filter-panel.html',
  styleUrl: './filter-panel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterPanel {
  private readonly param = inject(ParamProvider);
  readonly choice = model.required<Choice>();
  readonly apply = output();
  readonly leave = output();
  protected readonly ass = AppAssets;

  protected readonly groups = [
    { title: 'Sex', of: 'sex', chips: this.param.sex_code.map(({ txt, code }) => ({ text: txt, code: Number(code) })) },
    {
      title: 'Age', of: 'age',
      // Children aren't offered.
      chips: this.param.age_code.slice(1).map(({ txt, code }) => ({ text: txt, code: Number(code) })),
    },
    {
      title: 'Category', of: 'cat',
      chips: offeredTalents.map(({ title, idx }) => ({ text: title, code: idx })),
    },
  ] as const;

  constructor() {
    addIcons({ close });
  }

  protected choose(group: keyof Choice, code: number) {
    this.choice.update((choice) => ({ ...choice, [group]: code }));
  }
}

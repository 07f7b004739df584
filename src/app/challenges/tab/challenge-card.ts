import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { survival } from '@app/common/records/challenges';
import { Picture } from '@app/common/ui/picture';
import type { Challenge } from '@app/core/challenge';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { ChallengeFacts, mediumOf } from '../about/facts';
import { StageName } from '../about/stage-name';

/** A challenge in a list. A survival challenge says where it stands. */
@Component({
  selector: 'app-challenge-card',
  imports: [ChallengeFacts, Picture, StageName, WrittenIn],
  templateUrl: './challenge-card.html',
  styleUrl: './challenge-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChallengeCard {
  private readonly param = inject(ParamProvider);
  readonly challenge = input.required<Challenge>();
  readonly open = output();

  protected readonly ass = AppAssets;
  protected readonly survives = computed(() => Number(this.challenge().clgtype) === survival);
  protected readonly kind = computed(() => (this.survives() ? 'survival' : mediumOf(this.challenge())));
  protected readonly title = computed(() => this.param.inLanguage(this.challenge().title, this.challenge().title_en));
  protected readonly picture = computed(() => this.param.inLanguage(this.challenge().imageX, this.challenge().imageX_en)?.[0]);
}

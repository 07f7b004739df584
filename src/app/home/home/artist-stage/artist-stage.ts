import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { Slider } from '@app/common/slider/slider';
import { Avatar } from '@app/common/ui/avatar';
import { Picture } from '@app/common/ui/picture';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';

const shown = 20;

/** Artists in the spotlight, one after another. */
@Component({
  selector: 'app-artist-stage',
  imports: [Avatar, IonButton, Picture, Slider, TranslatePipe],
  templateUrl: './artist-stage.html',
  styleUrl: './artist-stage.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'on-stage' },
})
export class ArtistStage {
  /** Nothing while they are on their way. */
  readonly artists = input.required<readonly User[] | undefined>();
  readonly open = output<User>();
  readonly more = output();
  protected readonly ass = AppAssets;
  protected readonly turnsAfter = AppAssets.slideOption2.autoplay.delay;
  protected readonly faces = computed(() => this.artists()?.slice(0, shown) ?? []);
  protected readonly index = linkedSignal({ source: this.artists, computation: () => 0 });
  protected readonly artist = computed(() => this.faces()[this.index()]);
}

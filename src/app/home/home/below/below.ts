import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AuditionCard } from '@app/common/cards/audition-card';
import { Picture } from '@app/common/ui/picture';
import { RetryRow } from '@app/common/ui/retry-row';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { ParamProvider } from '@app/core/param/param';
import { homeLists } from '@app/core/param/records/home';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { ArtistStage } from '../artist-stage/artist-stage';
import { HomeEntries } from '../home-entries';
import { HomeFeed } from '../home-feed';

const shown = 2;

const [all, singer, actor, model, creator, dancer] = AppAssets.category_list;

/** What home shows below the first screen: artists, and the way to auditions. */
@Component({
  selector: 'app-home-below',
  imports: [ArtistStage, AuditionCard, IonButton, Picture, RetryRow, TranslatePipe, WrittenIn],
  templateUrl: './below.html',
  styleUrl: './below.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HomeBelow {
  protected readonly param = inject(ParamProvider);
  protected readonly feed = inject(HomeFeed);
  protected readonly go = inject(HomeEntries);
  protected readonly lists = homeLists;
  protected readonly categories = [singer, actor, model, creator, dancer, all];

  protected readonly auditions = computed(() => this.feed.new_audition_list()?.slice(0, shown) ?? []);
  /** They stand in where few auditions are on. */
  protected readonly curations = computed(() =>
    this.auditions().length < shown ? (this.feed.otherinfo_list()?.slice(0, shown) ?? []) : [],
  );
}

import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Avatar } from '@app/common/ui/avatar';
import { When } from '@app/common/ui/when';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider, scopes } from '@app/core/param/param';
import { modes } from '@app/core/param/records/challenges';
import { video } from '@app/core/pictures';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBack, swapHorizontal } from 'ionicons/icons';
import { offers } from '../modes';
import { type ListName, Showing } from '../showing';
import { survivalPlace } from './place';

/** Over the entries: the challenge or its lists, who performs, and what the challenge is about. */
@Component({
  selector: 'app-viewer-header',
  imports: [Avatar, IonIcon, TranslatePipe, When],
  templateUrl: './header.html',
  styleUrl: './header.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewerHeader {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly analytics = inject(Analytics);
  protected readonly showing = inject(Showing);
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;
  protected readonly offers = offers;
  protected readonly scopes = scopes;
  protected readonly names: readonly ListName[] = ['Hot_List', 'New_List'];

  /** Whether this viewer lets people choose among the lists of a challenge. */
  readonly lists = input(false);
  /** The challenge can tell about itself. */
  readonly informed = input(false);
  readonly back = output();
  /** Someone has touched the performer's picture or name. */
  readonly author = output<'picture' | 'name'>();
  readonly info = output();
  readonly enter = output();

  protected readonly entry = computed(() => this.showing.entry()?.());
  /** Of an empty challenge, what it asks for. */
  protected readonly isVideo = computed(() => {
    const { type } = this.entry() ?? this.showing.challenge();
    return type ? Number(type) === video : undefined;
  });
  protected readonly chooses = computed(() => this.lists() && this.showing.mode() === modes.challenge);
  protected readonly place = computed(() => {
    const entry = this.entry();
    return entry && offers.rank(this.showing.mode()) ? survivalPlace(this.showing.challenge(), entry) : undefined;
  });

  constructor() {
    addIcons({ chevronBack, swapHorizontal });
  }

  protected choose(list: ListName) {
    if (list === this.showing.list()) return;
    this.utilHelper.btnFeedback();
    this.show(list);
    const { idx } = this.showing.challenge();
    this.analytics.count(list === 'Hot_List' ? 'click_challenge_hotpost' : 'click_challenge_newpost', { idx });
  }

  /** Shows the same list of the own country, or of all. */
  protected globalToggle() {
    const scope = this.param.local_toggle() === scopes.ownCountry ? scopes.everywhere : scopes.ownCountry;
    this.utilHelper.btnFeedback();
    this.param.getLocalToggle(scope);
    void this.datahelperProvider.localToggleSave(scope);
    this.show(this.showing.list());
    this.analytics.count('click_challenge_toggle', { country: this.datahelperProvider.getCountryCode() || 'null' });
  }

  private show(list: ListName) {
    if (list === 'Hot_List') this.showing.showHot();
    else this.showing.showLatest();
  }
}

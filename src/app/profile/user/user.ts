import { type AfterViewInit, ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Router } from '@angular/router';
import { Gifts } from '@app/common/gifts/gifts';
import { Page } from '@app/common/page/page';
import { CastingTalk } from '@app/common/people/casting-talk';
import { MyStars } from '@app/common/people/my-stars';
import { kept, Scraps } from '../scraps';
import { Talents } from '@app/common/people/talents';
import { fan } from '@app/common/records/toggle';
import { ProfileMenu } from '../profile-menu';
import { ProfileViews } from '../profile-views';
import type { Options } from '@app/common/ui/option-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { Pops } from '@app/common/ui/pops';
import { busyWhile } from '@app/core/api/calls';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { pageOf } from '@app/core/param/pages';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Performer } from '../performer/performer';

/** A performer's profile as others see it. A star of theirs opens above it, on the second of its routes. */
@Component({
  selector: 'app-profile-usr',
  imports: [IonButton, IonContent, IonHeader, PageBar, Performer, Pops, TranslatePipe],
  templateUrl: './user.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class UserPage extends Page<'profile/usr' | 'profile/usr2'> implements AfterViewInit {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  private readonly gifts = inject(Gifts);
  private readonly menu = inject(ProfileMenu);
  private readonly views = inject(ProfileViews);
  private readonly talents = inject(Talents);
  private readonly castingTalk = inject(CastingTalk);
  protected readonly stars = inject(MyStars);
  protected readonly scraps = inject(Scraps);
  private readonly performer = viewChild.required(Performer);
  protected readonly ass = AppAssets;
  protected readonly marks = { fan, kept };

  protected readonly route = pageOf(inject(Router).url).slice(1) as 'profile/usr' | 'profile/usr2';
  /** The live record of whoever opened this page: what changes here shows there. */
  protected readonly user = this.record.data;
  /** What this person is to the profile: another user, an agency or a host, or its owner. */
  protected readonly viewer = computed((): AcctType | 'owner' =>
    this.datahelperProvider.isMe(this.user().acctid) ? 'owner' : this.datahelperProvider.acct_type(),
  );
  protected readonly ready = () => this.ui_didenter;

  ngAfterViewInit() {
    void this.load();
  }

  private async load() {
    // Who was led on by a star isn't counted.
    if (this.route === 'profile/usr') this.views.count(Number(this.user().acctid));
    // Whoever comes from outside may not have met their stars yet.
    if (this.prev === 'landing') await this.stars.load();
    if (this.viewer() === 'biz') await busyWhile(this.talents.learn(this.user));
    await this.performer().load();
  }

  protected popProfileMenu() {
    const { acctid, nicknm: name, image } = this.user();
    const first: Partial<Record<AcctType | 'owner', Options>> = {
      usr: { Gift: () => this.doGiftSP() },
      biz: { Casting_Talk: () => this.doCastTalk() },
    };
    void this.menu.open(
      { kind: 'usr', acctid, name, image },
      { from: 'profile/usr', first: first[this.viewer()], blocked: () => this.close() },
    );
  }

  protected doGiftSP() {
    return this.gifts.give(this.user());
  }

  protected async doCastTalk() {
    if (await this.castingTalk.open(this.user)) this.analytics.count('added_profile_talk', { idx: this.user().acctid });
  }
}

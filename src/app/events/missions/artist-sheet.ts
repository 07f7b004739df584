import { afterNextRender, ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { LineIcon } from '@app/common/ui/line-icon';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { artistPictures } from '@app/core/static/artists';
import { AppAssets } from '@app/core/static/app-assets';
import { IonButton } from '@ionic/angular/ion-button';
import type { Artist } from './campaign';
import type { MissionRewards } from './mission-rewards';

/** The artists to support. It rises over the page, and stays behind the ad until the reward has been asked for. */
@Component({
  selector: 'app-artist-sheet',
  imports: [Avatar, IonButton, LineIcon, TranslatePipe],
  template: `
    <section role="dialog" aria-modal="true" aria-labelledby="artists">
      <button type="button" class="bar" (click)="rewards().rewardCancel()">
        <app-line-icon name="back" />
        <span id="artists">{{ 'Mission_Reward_List' | translate }}</span>
      </button>
      <div>
        @for (artist of artists(); track artist.idx) {
          @let chosen = artist.idx === rewards().select_idx();
          <button type="button" class="artist" [attr.aria-pressed]="chosen" (click)="rewards().rewardSelect(artist)">
            <app-avatar size="large" [src]="picture(artist)" [name]="nameOf(artist)" />
            {{ nameOf(artist) }}
            @if (chosen) {
              <img alt="" width="28" height="28" [src]="ass.zelvoria_select" />
            }
          </button>
        }
      </div>
      <ion-button
        expand="block"
        [class.dimmed]="!rewards().select_idx()"
        [disabled]="rewards().reward_click()"
        (click)="rewards().sendMissionReward()"
      >
        {{ 'Mission_Reward_Selected' | translate }}
      </ion-button>
    </section>
  `,
  styleUrl: './artist-sheet.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArtistSheet {
  private readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;
  readonly artists = input.required<readonly Artist[]>();
  readonly rewards = input.required<MissionRewards>();

  constructor() {
    const sheet = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => sheet.querySelector('button')?.focus({ preventScroll: true }));
  }

  protected nameOf({ name, name_en }: Artist) {
    return this.param.locale_ui() === 'ko' ? name : name_en;
  }

  protected picture({ idx, name_en }: Artist) {
    return artistPictures(idx, name_en).cutout;
  }
}

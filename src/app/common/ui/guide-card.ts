import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { IonIcon } from '@ionic/angular/ion-icon';
import {
  bagHandleOutline, colorWandOutline, flagOutline, giftOutline, happyOutline, hourglassOutline, imagesOutline, lockClosedOutline,
  podiumOutline, shareSocialOutline, starOutline, timeOutline, trendingUp, trophyOutline, videocamOutline,
} from 'ionicons/icons';

type Guide = { title: TextKey; scene?: string; icons: readonly string[]; rows: readonly TextKey[] };

const guides = {
  /** Before an entry of a film or of photos is uploaded. */
  film: {
    title: 'Guide_Upload',
    icons: [videocamOutline, starOutline, shareSocialOutline],
    rows: ['Guide_Upload_Film', 'Guide_Upload_2', 'Guide_Upload_3'],
  },
  photos: {
    title: 'Guide_Upload',
    icons: [imagesOutline, starOutline, shareSocialOutline],
    rows: ['Guide_Upload_Photos', 'Guide_Upload_2', 'Guide_Upload_3'],
  },
  /** The same in a survival challenge. */
  round: {
    title: 'Guide_Round',
    icons: [flagOutline, hourglassOutline, lockClosedOutline],
    rows: ['Guide_Round_1', 'Guide_Round_2', 'Guide_Round_3'],
  },
  rank: {
    title: 'Guide_Rank',
    icons: [starOutline, trendingUp, podiumOutline],
    rows: ['Guide_Rank_1', 'Guide_Rank_2', 'Guide_Rank_3'],
  },
  /** What star pieces are for. */
  pieces: {
    title: 'SP_Guide',
    scene: AppAssets.guide_pieces,
    icons: [trophyOutline, giftOutline, bagHandleOutline],
    rows: ['Guide_Pieces_1', 'Guide_Pieces_2', 'Guide_Pieces_3'],
  },
  /** The video that agencies see. */
  talent: {
    title: 'Guide_Talent',
    scene: AppAssets.guide_talent,
    icons: [timeOutline, happyOutline, colorWandOutline],
    rows: ['Guide_Talent_1', 'Guide_Talent_2', 'Guide_Talent_3'],
  },
} satisfies Record<string, Guide>;

/** A few things to know, each with its sign; some under a picture. It may stand in a button. */
@Component({
  selector: 'app-guide-card',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (guide().scene; as scene) {
      <img alt="" width="750" height="380" [src]="scene" />
    }
    <b>{{ guide().title | translate }}</b>
    @for (row of guide().rows; track row; let k = $index) {
      <span><ion-icon aria-hidden="true" [icon]="guide().icons[k]" />{{ row | translate }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--z-space-4);
      padding: var(--z-space-4);
      overflow: hidden;
      color: var(--z-text);
      text-align: start;
      background: var(--z-surface);
      border: 1px solid var(--z-line);
      border-radius: var(--z-radius-l);
    }

    img {
      width: calc(100% + 2 * var(--z-space-4));
      max-width: none;
      height: auto;
      margin: calc(-1 * var(--z-space-4)) calc(-1 * var(--z-space-4)) 0;
    }

    b {
      font-size: var(--z-type-l);
    }

    /* Alone on a screen, its picture takes what the words leave. */
    :host(.alone) {
      display: flex;
      flex-direction: column;
      min-height: 100%;
      padding-top: 0;
      border: 0;
      border-radius: 0;

      img {
        flex: 1 0 40vh;
        height: 0;
        margin-top: 0;
        object-fit: cover;
        mask-image: linear-gradient(transparent, #000 8% 80%, transparent);
      }

      b {
        font-size: var(--z-type-xxl);
      }
    }

    span {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
    }

    ion-icon {
      flex: none;
      padding: 10px;
      color: var(--z-accent);
      font-size: 20px;
      background: var(--z-accent-soft);
      border-radius: var(--z-radius-round);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GuideCard {
  readonly of = input.required<keyof typeof guides>();
  protected readonly guide = computed((): Guide => guides[this.of()]);
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { video } from '@app/core/pictures';
import { AppAssets } from '@app/core/static/app-assets';
import { Avatar } from '../ui/avatar';
import { Picture } from '../ui/picture';

/** A picture with a mark for a video or for more pictures. */
@Component({
  selector: 'app-media-tile',
  imports: [Picture],
  template: `
    <app-picture [src]="picture()" />
    @if (video()) {
      <img class="play" [src]="ass.video" alt="" />
    } @else if (more()) {
      <img class="more" [src]="ass.more_view" alt="" />
    }
  `,
  styleUrl: './tiles.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaTile {
  readonly picture = input.required<string | undefined>();
  readonly video = input(false);
  readonly more = input(false);
  protected readonly ass = AppAssets;
}

/** An entry in the grid of a profile. */
@Component({
  selector: 'temp-clg',
  imports: [MediaTile],
  template: `
    @if (data().image; as image) {
      <app-media-tile [picture]="still() ?? image[0]" [video]="data().type === video" [more]="image.length > 1" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryTile {
  readonly data = input.required<{ image?: string[]; type?: number; thumb_view?: string }>();
  protected readonly video = video;
  protected readonly still = computed(() => (this.data().type === video && this.data().thumb_view) || undefined);
}

/** A highlight in the grid of a profile. */
@Component({
  selector: 'temp-hl',
  imports: [MediaTile],
  template: `
    @if (data().image; as image) {
      <app-media-tile class="round" [picture]="image[0]" [video]="data().imgtype === video" [more]="image.length > 1" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HighlightTile {
  readonly data = input.required<{ image?: string[]; imgtype?: number }>();
  protected readonly video = video;
}

/** One of a person's stars. */
@Component({
  selector: 'temp-fan',
  imports: [Avatar],
  template: `
    <app-avatar [fresh]="updated()" [src]="data().image?.[0]" [name]="data().nicknm" />
    <b class="one-line">{{ data().nicknm }}</b>
  `,
  styleUrl: './tiles.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarTile {
  readonly data = input.required<{ image?: string[]; nicknm: string }>();
  /** Has something new to see. */
  readonly updated = input(false);
}

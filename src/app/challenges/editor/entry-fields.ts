import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { survival } from '@app/common/records/challenges';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import type { ChallengeOfEntries } from '@app/core/param/records/challenges';
import { video } from '@app/core/pictures';
import { AppAssets } from '@app/core/static/app-assets';
import type { EntryForm } from './entry-form';

/** Where an entry is written and its photos, or its video with a cover, are chosen. */
@Component({
  selector: 'app-entry-fields',
  imports: [MediaField, TextArea, TranslatePipe],
  template: `
    @let entry = form();
    <app-text-area label="Challenge_Content" counted [max]="2000" [field]="entry.content" [locked]="locked()" />
    @if (entry.kind === video) {
      <div>
        <app-media-field [limit]="0" [(video)]="entry.media.video" [clip]="clip" [locked]="locked()" />
        @if (entry.takesCover()) {
          <app-media-field add="Thumb_Img_Add" [limit]="1" [(photos)]="entry.cover" [locked]="locked()" />
        }
      </div>
      <p>{{ 'Viedo_Trim_Txt1' | translate }}</p>
    } @else {
      <app-media-field [(photos)]="entry.media.photos" [locked]="locked()" />
    }
    <img alt="" [src]="guide()" />
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  styles: `
    div {
      display: flex;
      gap: var(--z-space-3);
    }

    img {
      width: 100%;
      max-width: 400px;
      margin: var(--z-space-4) auto 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryFields {
  private readonly param = inject(ParamProvider);
  readonly form = input.required<EntryForm>();
  readonly challenge = input.required<ChallengeOfEntries>();
  readonly locked = input(false);

  /** 5 to 60 seconds, upright. */
  protected readonly clip: ClipRules = { trimflg: 1, cropflg: 2 };
  protected readonly video = video;
  protected readonly guide = computed(() => {
    const { tour_upload_ko, tour_upload_en, upload_ko, upload_en } = AppAssets;
    return Number(this.challenge().clgtype) === survival
      ? this.param.inLanguage<string>(tour_upload_ko, tour_upload_en)
      : this.param.inLanguage<string>(upload_ko, upload_en);
  });
}

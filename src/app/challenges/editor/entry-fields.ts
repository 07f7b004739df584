import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { survival } from '@app/common/records/challenges';
import { GuideCard } from '@app/common/ui/guide-card';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { ChallengeOfEntries } from '@app/core/param/records/challenges';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import { video } from '@app/core/pictures';
import type { EntryForm } from './entry-form';

/** Where an entry is written and its photos, or its video with a cover, are chosen. */
@Component({
  selector: 'app-entry-fields',
  imports: [GuideCard, MediaField, TextArea, TranslatePipe],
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
    <app-guide-card [of]="isSurvival() ? 'round' : entry.kind === video ? 'film' : 'photos'" />
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  styles: `
    div {
      display: flex;
      gap: var(--z-space-3);
    }

    app-guide-card {
      margin-top: var(--z-space-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntryFields {
  readonly form = input.required<EntryForm>();
  readonly challenge = input.required<ChallengeOfEntries>();
  readonly locked = input(false);

  /** 5 to 60 seconds, upright. */
  protected readonly clip: ClipRules = { trimflg: clipLengths.aMinute, cropflg: clipFrames.tall };
  protected readonly video = video;
  protected readonly isSurvival = computed(() => Number(this.challenge().clgtype) === survival);
}

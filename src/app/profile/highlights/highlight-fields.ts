import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import type { HighlightForm } from './highlight-form';

/** Where a highlight is written and its photos or its video are chosen. */
@Component({
  selector: 'app-highlight-fields',
  imports: [MediaField, TextArea, TranslatePipe],
  template: `
    @let media = form().media;
    <app-text-area label="Highlight_Content" counted [max]="2000" [field]="form().imgtxt" [locked]="locked()" />
    <app-media-field [(photos)]="media.photos" [(video)]="media.video" [clip]="clip" [locked]="locked()" />
    @if (!media.photos().length) {
      <p>{{ 'Viedo_Trim_Txt2' | translate }}</p>
    }
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HighlightFields {
  readonly form = input.required<HighlightForm>();
  readonly locked = input(false);

  /** 5 to 180 seconds. */
  protected readonly clip: ClipRules = { trimflg: clipLengths.threeMinutes, cropflg: clipFrames.all };
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextArea } from '@app/common/forms/text-area';
import { TextField } from '@app/common/forms/text-field';
import { MediaField } from '@app/common/media/media-field';
import { longest, type NoticeForm } from './notice-form';

/** Where a notice is written. */
@Component({
  selector: 'app-notice-fields',
  imports: [MediaField, TextArea, TextField],
  template: `
    @let texts = form().texts;
    <app-text-field label="Biz_Notice_Title" [max]="longest.title" [field]="texts.title" [locked]="locked()" />
    <app-text-area label="Biz_Notice_Content" counted [max]="longest.content" [field]="texts.content" [locked]="locked()" />
    <app-media-field [(photos)]="form().photos" [locked]="locked()" />
  `,
  styleUrl: '../../common/editing/editor-fields.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeFields {
  readonly form = input.required<NoticeForm>();
  readonly locked = input(false);
  protected readonly longest = longest;
}

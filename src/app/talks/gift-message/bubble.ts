import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Avatar } from '@app/common/ui/avatar';
import { Clip } from '@app/common/ui/clip';
import { LinkedText } from '@app/common/ui/linked-text';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import { video } from '@app/core/pictures';
import { AppAssets } from '@app/core/static/app-assets';
import { pictureViews } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { Message } from './message';

/** One message, at the side of whoever wrote it. What the tag holds stands below its words. */
@Component({
  selector: 'app-bubble',
  imports: [Avatar, Clip, LinkedText, Picture, When],
  template: `
    @let one = message();
    @if (!one.isMine) {
      <app-avatar [src]="one.face" [name]="one.name" />
    }
    <div>
      <small><b>{{ one.name }}</b> {{ one.date | when: 'ago' }}</small>
      <section>
        @if (one.imageX; as files) {
          <button type="button" [attr.aria-label]="one.name" (click)="photoView()">
            @if (one.image; as image) {
              <app-picture [src]="image[0]" />
            } @else {
              <video [appClip]="files[0]"></video>
            }
            @if (one.type === video) {
              <img alt="" class="play" [src]="ass.video" />
            }
          </button>
        }
        @if (one.text) {
          <app-linked-text [text]="one.text" />
        }
        <ng-content />
      </section>
    </div>
  `,
  styleUrl: './bubble.scss',
  host: { '[class.mine]': 'message().isMine' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Bubble {
  private readonly utilHelper = inject(UtilHelper);
  protected readonly ass = AppAssets;
  protected readonly video = video;

  readonly message = input.required<Message>();

  protected photoView() {
    const { imageX = [], type } = this.message();
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: imageX, flg: type === video ? pictureViews.videos : pictureViews.counted });
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VideoSlot } from '@app/common/media/video-slot';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';

/** What is on live, while something is. */
@Component({
  selector: 'app-live-video',
  imports: [VideoSlot],
  template: `
    @let title = param.inLanguage(live().title, live().title_en);
    <h2>{{ title }}</h2>
    @if (live().url; as id) {
      <app-video-slot [id]="id" [name]="title" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class LiveVideo {
  protected readonly param = inject(ParamProvider);
  protected readonly live = inject(DatahelperProvider).getLiveData;
}

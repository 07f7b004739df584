import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';

/** How much of a video has arrived. It stands over an editor while that sends: `@if (road.sending()) { <app-upload-meter /> }`. */
@Component({
  selector: 'app-upload-meter',
  template: `
    @if (percent()) {
      <p role="progressbar" aria-valuemin="0" aria-valuemax="100" [attr.aria-valuenow]="percent()">{{ percent() }}%</p>
    }
  `,
  styles: `
    p {
      position: fixed;
      /* Above the loading indicator, which stands in the middle. */
      inset: calc(50% - 140px) 0 auto;
      z-index: 10;
      width: 96px;
      margin: auto;
      padding: var(--z-space-4) 0;
      color: var(--z-on-stage);
      font-size: var(--z-type-xl);
      font-weight: var(--z-bold);
      font-variant-numeric: tabular-nums;
      text-align: center;
      background: var(--z-veil);
      border-radius: var(--z-radius-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadMeter {
  protected readonly percent = inject(HttpSendProvider).upload_percent;
}

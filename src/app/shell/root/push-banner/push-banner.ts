import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { FcmProvider } from '@app/core/push/fcm';
import { photoMark } from '@app/core/talk/talk';

/** A push message that arrived while the app is open; a tap opens what it is about. */
@Component({
  selector: 'app-push-banner',
  imports: [TranslatePipe],
  template: `
    @if (banner(); as shown) {
      <button (click)="fcm.pushInfoCallback(shown)">
        <b class="one-line">{{ fcm.pushinfo()?.title }}</b>
        <span class="one-line">
          @let body = fcm.pushinfo()?.body ?? '';
          {{ body === photoMark ? ('CHAT_IMG_ATTACH' | translate) : body }}
        </span>
      </button>
    }
  `,
  styleUrl: './push-banner.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushBanner {
  protected readonly fcm = inject(FcmProvider);
  protected readonly photoMark = photoMark;

  /** 2 is the open talk's banner for a message of another talk. */
  protected readonly banner = computed((): 1 | 2 | undefined => {
    const { see1, see2 } = this.fcm.pushinfo() ?? {};
    return see1 ? 1 : see2 ? 2 : undefined;
  });
}

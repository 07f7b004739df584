import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { FcmProvider } from '@app/core/push/fcm';
import { pushBanners } from '@app/core/push/push-message';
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
export default class PushBanner {
  protected readonly fcm = inject(FcmProvider);
  protected readonly photoMark = photoMark;

  protected readonly banner = computed(() => {
    const { see1, see2 } = this.fcm.pushinfo() ?? {};
    return see1 ? pushBanners.general : see2 ? pushBanners.ofTalk : undefined;
  });
}

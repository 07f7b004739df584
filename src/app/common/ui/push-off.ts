import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { OneOf } from '@app/core/one-of';
import { ParamProvider } from '@app/core/param/param';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { pushAllowed } from '@app/device/push';
import { Timers } from '../page/timers';

/** What `device_push_config` says. */
const [off, on, dismissed, unknown] = [0, 1, 2, 3];
const choices = { settings: 1, hide: 2 } as const;

/** Says that notifications are off and leads to where they are turned on. Whoever sends it away sees it no more in this run. */
@Component({
  selector: 'app-push-off',
  imports: [TranslatePipe],
  template: `
    @if (shown()) {
      <button type="button" class="text" (click)="getPushPermi(choices.settings)">
        <img alt="" width="20" height="20" [src]="ass.ion_information" />
        @let way = 'PUSH_OFF_INFO_TXT2' | translate;
        <span>{{ 'PUSH_OFF_INFO_TXT1' | translate }}&nbsp;<b>{{ param.inLanguage(way, '[' + way + ']') }}</b></span>
      </button>
      <button type="button" class="close" [attr.aria-label]="'Close' | translate" (click)="getPushPermi(choices.hide)">
        <img alt="" width="20" height="20" [src]="ass.ion_close" />
      </button>
    }
  `,
  styleUrl: './push-off.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PushOff {
  private readonly config = inject(DatahelperProvider).device_push_config;
  private readonly utilHelper = inject(UtilHelper);
  private readonly timers = new Timers();
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;
  protected readonly choices = choices;
  /** It is known, and the person isn't on their way to the settings. */
  private readonly known = signal(false);
  protected readonly shown = computed(() => this.known() && this.config() === off);

  constructor() {
    void this.checkPushPermi();
  }

  private async checkPushPermi() {
    if (this.config() === dismissed) return;
    this.config.set(await pushAllowed().then((allowed) => (allowed ? on : off), () => unknown));
    this.known.set(true);
  }

  /** Opens the settings of the phone, or hides the line. */
  protected getPushPermi(choice: OneOf<typeof choices>) {
    if (choice === choices.hide) return this.config.set(dismissed);
    void this.utilHelper.deviceSetting({ yesno: true });
    this.timers.after(1000, () => this.known.set(false));
  }
}

import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';

/** Says that the photo library is closed to the app; a tap leads to the device's settings. */
@Component({
  selector: 'app-library-hint',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="openSettings()">
      <img alt="" width="20" height="20" [src]="ass.ion_information" />
      <span>{{ text() | translate }}</span>
      <img alt="" width="16" height="16" [src]="ass.ion_forward" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
      width: 100%;
      min-height: var(--z-touch);
      padding: var(--z-space-3) var(--z-space-4);
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
      text-align: start;
      white-space: pre-line;
      background: var(--z-field);
      border-radius: var(--z-radius-m);
    }

    span {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibraryHint {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  protected readonly ass = AppAssets;

  /** The person has gone to the settings. */
  readonly followed = output();

  /** Each system names the permission in its own way. */
  protected readonly text = computed(() => {
    if (this.param.mode() === 'ios') return 'IMG_PERMISSION_NO2';
    const { android_ver } = this.param;
    if (android_ver >= 13) return 'IMG_PERMISSION_NO13';
    return android_ver === 12 ? 'IMG_PERMISSION_NO12' : 'IMG_PERMISSION_NO';
  });

  protected openSettings() {
    void this.utilHelper.deviceSetting({ yesno: true });
    this.followed.emit();
  }
}

import { inject, Injectable, signal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { oneAtATime } from '@app/core/api/calls';
import type { TextKey } from '@app/core/language/text-key';
import { UtilHelper } from '@app/core/ui/util-helper';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { TranslateService } from '@ngx-translate/core';

/** What can be done with something: text keys, in the order in which they are offered. */
export type Options = Partial<Record<TextKey, () => unknown>>;

const destructive: readonly TextKey[] = ['DELETE', 'REPORT', 'CS_Report', 'Block', 'Audition_Delete'];

/**
 * The sheet behind the options button of stories, comments, entries and profiles:
 *
 *     void this.optionSheet.open({ MODIFY: () => this.edit(story), DELETE: () => this.delete(story) });
 */
@Injectable({ providedIn: 'root' })
export class OptionSheet {
  private readonly sheets = inject(ActionSheetController);
  private readonly translate = inject(TranslateService);
  private readonly utilHelper = inject(UtilHelper);
  private readonly router = inject(Router);
  private readonly busy = signal(false);

  /** Opens again once the chosen option has done its work: nothing is deleted or reported twice. */
  open(options: Options) {
    return oneAtATime(this.busy, async () => {
      this.utilHelper.btnFeedback();
      const choice = await this.choose(Object.keys(options) as TextKey[]);
      if (choice) await options[choice]?.();
    });
  }

  private async choose(keys: TextKey[]): Promise<TextKey | undefined> {
    const button = (key: TextKey) => ({
      text: this.translate.instant(key),
      role: destructive.includes(key) ? 'destructive' : undefined,
      data: key,
    });
    const cancel = { text: this.translate.instant('CANCEL'), role: 'cancel' };
    const sheet = await this.sheets.create({
      mode: 'ios',
      cssClass: 'ios-action',
      buttons: [...keys.map(button), cancel],
      htmlAttributes: { 'aria-label': this.translate.instant('More_View') },
    });
    // It goes with its page, also when a push message takes that away.
    const page = this.router.events.subscribe((event) => event instanceof NavigationStart && sheet.dismiss());
    await sheet.present();
    const { data } = await sheet.onWillDismiss<TextKey>();
    page.unsubscribe();
    return data;
  }
}

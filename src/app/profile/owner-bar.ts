import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { OptionSheet } from '@app/common/ui/option-sheet';
import { PageBar } from '@app/common/ui/page-bar';
import { refused, type Reply } from '@app/core/api/command';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { alerts, type YesNoFlag } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';

/** How something is deleted: what the person is asked, the command of its owner, and what is said and done afterwards. */
export type Removal = { question: YesNoFlag; command: (acctid: number) => Promise<Reply>; done: TextKey; removed: () => unknown };

/** The bar over something that stands on a profile. Its owner can change and delete it. */
@Component({
  selector: 'app-owner-bar',
  imports: [IonButton, IonHeader, PageBar, TranslatePipe],
  template: `
    <ion-header>
      <app-page-bar [title]="heading() | translate" (back)="closed.emit()" (titleTap)="titleTap.emit()">
        @if (mine()) {
          <ion-button [attr.aria-label]="'More_View' | translate" (click)="openOptions()">
            <img slot="icon-only" alt="" width="24" height="24" [src]="ass.dotmenu" />
          </ion-button>
        }
      </app-page-bar>
    </ion-header>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OwnerBar {
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly sheet = inject(OptionSheet);
  protected readonly ass = AppAssets;

  readonly heading = input.required<TextKey>();
  readonly mine = input.required<boolean>();
  readonly removal = input.required<Removal>();
  readonly modify = output();
  readonly titleTap = output();
  /** The page closes: the person goes back, or it has nothing to show any more. */
  readonly closed = output();

  protected openOptions() {
    void this.sheet.open({ MODIFY: () => this.modify.emit(), DELETE: () => this.delete() });
  }

  private async delete() {
    const { question, command, done, removed } = this.removal();
    if (!(await this.utilHelper.agrees(question))) return;
    const reply = await command(this.datahelperProvider.getMyAcctId());
    if (refused(reply)) return this.utilHelper.alertShow(alerts.failed, reply.result);
    this.utilHelper.presentToast(done, 'middle');
    removed();
    this.closed.emit();
  }
}

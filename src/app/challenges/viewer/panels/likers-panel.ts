import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { Likers } from '@app/common/people/likers';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { EntryActions } from './entry-actions';
import { Panel } from './panel';

/** A performer sees who has picked their entry. */
@Component({
  selector: 'app-likers-panel',
  imports: [IonContent, Likers, Panel, TranslatePipe],
  template: `
    @let shown = entry()();
    <app-panel [title]="('Pick' | translate) + '! ' + shown.like" [(open)]="open">
      <ng-template>
        <ion-content>
          <app-likers done="picked" [load]="load" [count]="shown.like" (open)="actions.goUserHome($event)" />
        </ion-content>
      </ng-template>
    </app-panel>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LikersPanel {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly actions = inject(EntryActions);
  readonly entry = input.required<Live<Entry>>();
  readonly open = model.required<boolean>();

  protected readonly load = async () => {
    return (await this.httpSendProvider.send_clg_post_like_list(this.entry()().idx, this.datahelperProvider.getMyAcctId())).lists;
  };
}

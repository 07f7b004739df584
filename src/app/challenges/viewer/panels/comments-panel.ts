import { ChangeDetectionStrategy, Component, effect, inject, input, model, untracked } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import type { EventName } from '@app/common/analytics/events';
import { Thread, type ThreadSource } from '@app/common/thread/thread';
import { ThreadField } from '@app/common/thread/thread-field';
import { ThreadList } from '@app/common/thread/thread-list';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { Entry } from '@app/core/entry';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Showing } from '../showing';
import { EntryActions } from './entry-actions';
import { Panel } from './panel';

/** What people say about the entry on the screen. Each opening brings it anew; what was typed stays as long as its entry. */
@Component({
  selector: 'app-comments-panel',
  imports: [IonContent, IonFooter, Panel, ThreadField, ThreadList, TranslatePipe],
  template: `
    <app-panel [title]="('REPLY' | translate) + ' ' + entry()().reply" [(open)]="open">
      <ng-template>
        <ion-content>
          <app-thread [thread]="thread" (writer)="actions.goUserHome($event.acctid)" />
        </ion-content>
        <ion-footer>
          <app-thread-field [thread]="thread" />
        </ion-footer>
      </ng-template>
    </app-panel>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommentsPanel {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly analytics = inject(Analytics);
  protected readonly actions = inject(EntryActions);
  readonly entry = input.required<Live<Entry>>();
  readonly open = model.required<boolean>();

  protected readonly thread = new Thread(this.commentsOn(inject(Showing).entry()!));

  constructor() {
    effect(() => {
      const entry = this.open() && this.entry();
      if (entry) untracked(() => void this.thread.show(this.commentsOn(entry)));
    });
  }

  private commentsOn(entry: Live<Entry>): ThreadSource {
    const { idx, acctid } = entry();
    const me = this.datahelperProvider.getMyAcctId;
    return {
      about: entry,
      name: `entry ${idx}`,
      load: () => this.httpSendProvider.send_clg_post_comment_list(idx, me()),
      create: (said) => this.httpSendProvider.send_clg_post_comment_create({ idx, ...said }),
      remove: (comment) => this.httpSendProvider.send_clg_post_comment_delete(comment, me()),
      owner: () => Number(acctid),
      added: () => this.added(entry),
      deleted: () => this.count(entry, -1, 'deleted_challenge_reply'),
      counted: (reply) => entry.update((now) => ({ ...now, reply })),
    };
  }

  private added(entry: Live<Entry>) {
    this.count(entry, 1, 'added_challenge_reply');
    this.actions.note('challenge_reply', entry().idx);
  }

  private count(entry: Live<Entry>, by: 1 | -1, event: EventName) {
    entry.update((now) => ({ ...now, reply: now.reply + by }));
    this.analytics.count(event, { idx: entry().idx });
  }
}

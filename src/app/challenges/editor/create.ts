import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { Editing } from '@app/common/editing/editing';
import { Editor } from '@app/common/editing/editor';
import { Page } from '@app/common/page/page';
import { Entries } from '@app/common/records/entries';
import { HttpSendProvider } from '@app/core/api/http-send';
import { photos, video } from '@app/core/pictures';
import { FcmProvider } from '@app/core/push/fcm';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { moments } from '@app/core/ui/store-review';
import { ChallengeBrief } from './challenge-brief';
import { EntryFields } from './entry-fields';
import { EntryForm } from './entry-form';

/** The vote has begun, or the round is full. */
const notUploaded = 344;
/** The entry had arrived without a word, and the vote on it has begun. */
const notChanged = 347;
/** The challenge has ended meanwhile. */
const over = 366;
/** A performer enters a challenge. Whoever opens this page has made sure that they may. */
@Component({
  selector: 'app-chall-create',
  imports: [ChallengeBrief, Editor, EntryFields],
  template: `
    <app-editor heading="Create_Challenge" [editing]="editing" [scrolls]="scrolls()" (closed)="close()">
      <app-challenge-brief [challenge]="challenge" />
      <app-entry-fields [form]="editing.form" [challenge]="challenge" [locked]="editing.locked()" />
    </app-editor>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EntryCreatePage extends Page<'chall/create'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly entries = inject(Entries);
  private readonly analytics = inject(Analytics);
  private readonly fcm = inject(FcmProvider);

  protected readonly challenge = this.record.data;
  private readonly acctid = this.datahelperProvider.getMyAcctId();
  private readonly nicknm = this.datahelperProvider.getMyName();

  protected readonly editing = new Editing({
    editor: `chall/create ${this.challenge.idx}`,
    folder: 'clgpost',
    form: () => new EntryForm(Number(this.challenge.type) === video ? video : photos),
    notice: 'Uploading_3',
    send: (entry) => {
      const { acctid, nicknm } = this;
      const country = this.datahelperProvider.getAuthorCountry();
      return this.httpSendProvider.send_clg_post_create({ idx: this.challenge.idx, acctid, nicknm, country, ...entry });
    },
    arrival: {
      list: async () => (await this.httpSendProvider.send_my_clgpost_list(this.acctid, 0)).lists,
      by: ['photo'],
      added: () => this.entries.added.next({ clgidx: this.challenge.idx }),
      correct: (idx, entry) => this.httpSendProvider.send_clg_post_modify({ idx, acctid: this.acctid, ...entry }),
    },
    refusals: {
      [notUploaded]: { why: 'Tour_dont_Upload', leave: () => this.close() },
      [notChanged]: { why: 'Tour_Modify_Delete', leave: () => this.close() },
      [over]: { why: 'Challenge_Block', leave: () => this.close() },
    },
    sent: () => this.confirmAlert(),
  });

  private confirmAlert() {
    const { acctid, nicknm } = this;
    this.utilHelper.presentToast('Challenge_Post_Created', 'bottom');
    this.analytics.count('added_challenge_post', { nicknm });
    this.fcm.abrLog('challenge_post_add_done', 'usr', `challenge_id_${this.challenge.idx}`, acctid);
    void this.record.add_callback?.();
    // At once: what the viewer now asks would go with this page.
    if (this.isHere()) this.utilHelper.doPop();
    this.utilHelper.gladOf(moments.post, acctid);
  }
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MediaShow } from '@app/common/media/media-show';
import { Page } from '@app/common/page/page';
import { Highlights } from '@app/common/profiles/highlights';
import { Avatar } from '@app/common/ui/avatar';
import { When } from '@app/common/ui/when';
import { HttpSendProvider } from '@app/core/api/http-send';
import { WrittenIn } from '@app/core/language/written-in';
import { highlightOf } from '@app/core/param/records/profiles';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { questions } from '@app/core/ui/popup-kinds';
import { IonContent } from '@ionic/angular/ion-content';
import { OwnerBar, type Removal } from '../owner-bar';

/** One highlight of a profile. Its owner can change and delete it. */
@Component({
  selector: 'app-highlight-detail',
  imports: [Avatar, IonContent, MediaShow, OwnerBar, When, WrittenIn],
  template: `
    @let shown = highlight();
    <app-owner-bar
      [heading]="heading" [mine]="mine" [removal]="removal" (modify)="modify()" (titleTap)="scrollToTop()" (closed)="close()"
    />
    <ion-content [scrollY]="scrolls()">
      <button type="button" class="owner" (click)="close()">
        <app-avatar [src]="owner.image?.[0]" [name]="owner.name" />
        <span>
          <b class="one-line" [attr.lang]="owner.name | writtenIn">{{ owner.name }}</b>
          <time>{{ shown.date | when: 'ago' }}</time>
        </span>
      </button>
      <app-media-show [media]="shown" />
      <p [attr.lang]="shown.imgtxt | writtenIn">{{ shown.imgtxt }}</p>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--z-surface);
    }

    .owner {
      display: flex;
      gap: var(--z-space-3);
      align-items: center;
      width: 100%;
      padding: var(--z-space-3) var(--z-space-4);
      text-align: start;
    }

    span {
      display: grid;
      min-width: 0;
    }

    time {
      color: var(--z-text-soft);
      font-size: var(--z-type-s);
    }

    p {
      margin: 0;
      padding: var(--z-space-4) var(--z-space-4) var(--z-space-8);
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HighlightDetailPage extends Page<'highlight/detail'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly highlights = inject(Highlights);

  /** The live record of whoever opened this page: what changes here shows there. */
  protected readonly highlight = this.record.data;
  protected readonly heading = this.record.type === highlightOf.company ? 'Biz_Highlight' : 'Highlight';
  protected readonly owner = this.ownerOf(this.record);
  protected readonly mine = inject(DatahelperProvider).isMe(this.owner.acctid);

  protected readonly removal: Removal = {
    question: questions.deletePost,
    command: (acctid) => this.httpSendProvider.send_highlight_delete(this.highlight().idx, acctid),
    done: 'Highlight_Deleted',
    removed: () => this.highlights.deleted.next(this.highlight().idx),
  };

  protected modify() {
    void this.param.openPage('highlight/modify', { data: this.highlight, prev: 'highlight/detail' });
  }

  private ownerOf({ usrdata, bizdata }: typeof this.record) {
    if (usrdata) return { ...usrdata, name: usrdata.nicknm };
    return bizdata ?? { acctid: 0, name: '', image: [] };
  }
}

import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { HighlightGrid } from '@app/common/profiles/highlight-grid';
import { highlightFeed } from '@app/common/profiles/highlights';
import { ProfileHead } from '@app/common/profiles/profile-head';
import { Segments } from '@app/common/ui/segments';
import type { Host as HostRecord } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Live } from '@app/core/live';
import { CompanyEditor } from '../company/company-editor';
import { CompanyFacts } from '../company/facts';
import { CompanyNotices } from '../company/notices';
import { noticeFeed } from '../notices/notices';
import { HostItems, ownItems } from './items';

type Segment = 'Host_Info' | 'Shop' | 'Notice';

/** A host's profile: one's own, with items and highlights, and everybody else's, which people reach from an item. */
@Component({
  selector: 'app-host',
  imports: [CompanyFacts, CompanyNotices, HighlightGrid, HostItems, ProfileHead, Segments, TranslatePipe],
  templateUrl: './host.html',
  styleUrl: '../company/company.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Host {
  private readonly editor = inject(CompanyEditor);

  readonly host = input.required<Live<HostRecord>>();
  /** The route of the page. */
  readonly from = input.required<'tab/profile' | 'profile/host'>();
  /** Whether taps that open something count yet. */
  readonly ready = input.required<() => boolean>();

  private readonly acctid = computed(() => Number(this.host()().acctid));
  protected readonly own = computed(() => this.from() === 'tab/profile');

  protected readonly segments = computed((): Segment[] => (this.own() ? ['Host_Info', 'Shop', 'Notice'] : ['Host_Info', 'Notice']));
  protected readonly segment = signal<Segment>('Host_Info');
  protected readonly highlights = highlightFeed(this.acctid);
  protected readonly notices = noticeFeed(this.acctid);
  protected readonly items = ownItems();

  async load() {
    const { shop, store } = this.items;
    const lists = [this.notices, ...(this.own() ? [this.highlights, shop, store] : [])];
    await Promise.all(lists.map((list) => list.restart()));
  }

  protected goHostProfileModify() {
    if (this.ready()()) void this.editor.host(this.host(), this.from());
  }
}

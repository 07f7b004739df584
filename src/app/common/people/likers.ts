import { ChangeDetectionStrategy, Component, computed, input, type OnInit, output } from '@angular/core';
import type { RecordOf } from '@app/core/api/layout';
import type { LikerRow } from '@app/core/api/rows';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { AppAssets } from '@app/core/static/app-assets';
import { PersonRow } from '../cards/person-row';
import { NearRows } from '../lists/near-rows';
import { OffsetFeed } from '../lists/offset-feed';
import { faces } from '../records/pictures';
import { EmptyNote } from '../ui/empty-note';
import { RetryRow } from '../ui/retry-row';

/** Who liked a story or picked an entry. Agencies and hosts are only counted. */
@Component({
  selector: 'app-likers',
  imports: [EmptyNote, NearRows, PersonRow, RetryRow, TranslatePipe],
  templateUrl: './likers.html',
  styleUrl: './likers.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Likers implements OnInit {
  /** They come in one go. */
  readonly load = input.required<() => Promise<RecordOf<typeof LikerRow>[]>>();
  /** How many there are, companies too. */
  readonly count = input.required<number>();
  /** The account that was touched. */
  readonly open = output<number>();

  protected readonly likers = new OffsetFeed({ load: () => this.load()(), key: ({ acctid }) => acctid, pageSize: Infinity });
  protected readonly companies = computed(() => Math.max(0, this.count() - this.likers.rows().length));
  protected readonly faces = faces;
  protected readonly heart = AppAssets.heart_activ;

  ngOnInit() {
    void this.likers.more();
  }
}

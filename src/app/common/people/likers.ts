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
  /** What companies do with it. */
  readonly done = input<'liked' | 'picked'>('liked');
  /** The account that was touched. */
  readonly open = output<number>();

  protected readonly likers = new OffsetFeed({ load: () => this.load()(), key: ({ acctid }) => acctid, pageSize: Infinity });
  protected readonly companies = computed(() => Math.max(0, this.count() - this.likers.rows().length));
  protected readonly faces = faces;
  protected readonly marks = {
    liked: { text: 'Biz_Like_Me', icon: AppAssets.heart_activ },
    picked: { text: 'Biz_Star_Me', icon: AppAssets.star_activ },
  } as const;

  ngOnInit() {
    void this.likers.more();
  }
}

import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { addresses } from '@app/common/records/pictures';
import { Avatar } from '@app/common/ui/avatar';
import { Picture } from '@app/common/ui/picture';
import { When } from '@app/common/ui/when';
import { AfterName } from '@app/core/language/after-name';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import type { PersonalNotice } from '@app/core/notice';
import { AppAssets } from '@app/core/static/app-assets';
import { AppEnvironment } from '@env';
import { kindOf } from './kinds';

/** This kind names both the audition and who has applied for it. */
const applied = 23;

/** One notification: who did what, or what it is about, with a picture of that, and when. */
@Component({
  selector: 'app-notice-row',
  imports: [AfterName, Avatar, Picture, TranslatePipe, When, WrittenIn],
  templateUrl: './notice-row.html',
  styleUrls: ['../../common/inbox/row.scss', './notice-row.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeRow {
  protected readonly ass = AppAssets;

  readonly notice = input.required<PersonalNotice>();
  readonly open = output();

  protected readonly kind = computed(() => kindOf(this.notice().tagtype));
  protected readonly who = computed(() => {
    const { tagtype, tagname, tagext } = this.notice();
    return this.kind()?.name === 'who' ? tagname : Number(tagtype) === applied ? tagext : '';
  });
  protected readonly picture = computed(() => {
    const [folder, files] = [this.kind()?.folder, this.notice().tagimg];
    return folder && files ? addresses(files, AppEnvironment[`url_${folder}_s`])[0] : undefined;
  });
}

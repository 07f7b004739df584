import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { category } from '@app/common/records/categories';
import { LinkedText } from '@app/common/ui/linked-text';
import type { Agency } from '@app/core/company';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { approved, reviewTexts } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { Introduction } from './introduction';
import { MailCheck } from './mail-check';

/** What agencies and hosts say about themselves. Owners see how their review stands, and get to where they can change it. */
@Component({
  selector: 'app-company-facts',
  imports: [Introduction, LinkedText, MailCheck, NgTemplateOutlet, TranslatePipe, WrittenIn],
  templateUrl: './facts.html',
  styleUrl: './facts.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompanyFacts {
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly ass = AppAssets;

  readonly company = input.required<Agency>();
  readonly kind = input.required<'biz' | 'host'>();
  readonly edit = output();

  protected readonly mine = computed(() => this.datahelperProvider.isMe(this.company().acctid));
  protected readonly approved = computed(() => this.datahelperProvider.getAuthFlg() === approved);
  protected readonly state = computed(() => reviewTexts[this.datahelperProvider.getAuthFlg()]);
  /** Those of agencies have icons. */
  protected readonly categories = computed(() => {
    const { genres = [], genrenms = [] } = this.company();
    if (this.kind() === 'host') return genrenms.map((title) => ({ title, icon: undefined }));
    return genres.map((idx) => category(idx)).map(({ genreimg, genrenm }) => ({ title: genrenm, icon: genreimg })).filter(({ title }) => title);
  });
}

import { signal } from '@angular/core';
import type { Fields } from '../../api/fields';
import type { Article } from '../../article';
import type { ElectionDetails } from '../../election';
import type { Live } from '../../live';
import type { FromPage } from './from';

export interface OneArticle extends FromPage {
  data: Live<Article>;
}
export const noArticle: OneArticle = { data: signal({ idx: 0 } as Article), prev_page: '' };

export interface OneElection {
  /** `voteflg` 1 says that it takes votes. */
  data: ElectionDetails & Fields<'idx' | 'voteflg'>;
}
export const noElection: OneElection = { data: { idx: 0, voteflg: 0 } };

import type { RecordOf } from '../../api/layout';
import type { ElectionRow, MagazineRow } from '../../api/rows';
import type { FromPage } from './from';

export interface OneArticle extends FromPage {
  data: RecordOf<typeof MagazineRow>;
}
export const noArticle: OneArticle = { data: { idx: 0 } as OneArticle['data'], prev_page: '' };

export interface OneElection {
  data: RecordOf<typeof ElectionRow>;
}
export const noElection: OneElection = { data: { idx: 0 } as OneElection['data'] };

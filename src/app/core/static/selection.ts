import type { TextKey } from '../language/text-key';
import { type Category, everything, serviceList, talentList } from './categories';
import { type Country, countryList } from './countries';
import { lookTitles } from './looks';

/** A row of a choice list; `check` is 1 while it is ticked. */
type Choice<Row> = Row & { check: number };
type CodeChoice = Choice<{ readonly txt: TextKey; readonly code: string }>;
type LookChoice = Choice<{ readonly idx: number; readonly title: TextKey }>;

const choices = <Row extends object>(rows: readonly Row[], check = 0): Choice<Row>[] =>
  rows.map((row) => ({ ...row, check }));

const codes = (texts: Partial<Record<TextKey, string>>): CodeChoice[] =>
  (Object.entries(texts) as [TextKey, string][]).map(([txt, code]) => ({ txt, code, check: 0 }));

/** The choice lists, with rows of their own, so that a tick in one list never shows in another. */
export const selectionTables = () => ({
  category_list: choices<Category>(talentList),
  category_all_list: [...choices([everything], 1), ...choices<Category>(talentList)],
  category_post_list: choices<Category>(talentList),
  host_category_list: choices<Category>(serviceList),
  visual_list: lookTitles.map((title, idx): LookChoice => ({ idx, title, check: 0 })),
  sex_code: codes({ Female: '2', Male: '1' }),
  mili_code: codes({ Military_None: '1', Military_Not_Yet: '2', Military_Served: '3' }),
  age_code: codes({ child: '0', teenager: '10', twenties: '20', thirties: '30', forties: '40', senior: '50' }),
  contry_code: countryList as readonly Country[],
});

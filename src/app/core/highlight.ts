import type { RecordOf } from './api/layout';
import type { HighlightRow } from './api/rows';
import type { Media } from './pictures';

/** What people show of their talent on their profile. */
export type Highlight = RecordOf<typeof HighlightRow> & Media;

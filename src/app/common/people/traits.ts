import type { TextKey } from '@app/core/language/text-key';
import { AppAssets } from '@app/core/static/app-assets';
import type { User } from '@app/core/user';
import { categoryTitle } from '../records/categories';

const sexes: Partial<Record<string, TextKey>> = { 0: 'Non_Input', 1: 'Male', 2: 'Female' };
const most = 5;

const several = (joined: string | number | null | undefined) => String(joined ?? '').split(',').filter(Boolean);
const lookTitle = (idx: string) => AppAssets.visual_list.find((look) => look.idx === Number(idx))?.title;

/** What a user's profile says of them: keys of texts, and their own tags. What nobody has entered is empty. */
export const traits = ({ age, sex, genre, look, hashtag }: User) => ({
  age,
  sex: sexes[String(sex)],
  talents: several(genre).flatMap((idx) => categoryTitle(idx) ?? []),
  looks: several(look).flatMap((idx) => lookTitle(idx) ?? []),
  tags: several(hashtag).slice(0, most),
});

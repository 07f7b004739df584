import { AppAssets } from '@app/core/static/app-assets';
import { countryList } from '@app/core/static/countries';
import type { Option } from '@app/core/ui/popup-kinds';

const picture = (code: string) => `${AppAssets.countryico}${code}.png`;

/** Countries by name, and by name and dial code; both by their two-letter code. */
export const nationalities: readonly Option[] = countryList.map(({ code_str, txt2 }) => ({
  value: code_str, name: txt2, picture: picture(code_str),
}));
export const dialCodes: readonly Option[] = countryList.map(({ code_str, txt }) => ({
  value: code_str, name: txt, picture: picture(code_str),
}));

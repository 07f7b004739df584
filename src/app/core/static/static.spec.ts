import { existsSync } from 'node:fs';
import { AppAssets } from './app-assets';
import { selectionTables } from './selection';

const tables = selectionTables();

describe('the fixed tables', () => {
  it('shows what was chosen under the same title and icons', () => {
    const plain = (rows: readonly { idx: number; title: string; image?: string; image2?: string; image3?: string }[]) =>
      rows.map(({ idx, title, image, image2, image3 }) => [idx, title, image, image2, image3]);

    expect(plain(AppAssets.category_list)).toEqual(plain(tables.category_all_list));
    expect(plain(AppAssets.category_list.slice(1))).toEqual(plain(tables.category_list));
    expect(plain(AppAssets.host_category_list.slice(1))).toEqual(plain(tables.host_category_list));
    expect(plain(AppAssets.visual_list)).toEqual(plain(tables.visual_list));
  });

  it('names only files that ship with the app', () => {
    const files = JSON.stringify([AppAssets, tables]).match(/assets\/[^"]+/g) ?? [];
    const flags = tables.contry_code.map(({ code_str }) => `${AppAssets.countryico}${code_str}.png`);
    expect([...files, ...flags].filter((file) => !existsSync(`src/${file}`))).toEqual([]);
  });

  it('keeps the ticks of one list out of the others', () => {
    const own = selectionTables();
    own.category_list[0].check = 1;
    expect(own.category_post_list[0].check).toBe(0);
    expect(own.category_all_list.map(({ check }) => check)).toEqual([1, 0, 0, 0, 0, 0, 0, 0, 0]);
  });

  it('lists every country once, home first, then by name', () => {
    const names = tables.contry_code.map(({ txt2 }) => txt2);
    const byName = [...names.slice(1)].sort((a, b) => a.localeCompare(b, 'en'));
    const congo = byName.indexOf('Congo');
    byName.splice(congo, 2, 'Congo - Democratic Republic', 'Congo');

    expect(names).toEqual(['Republic of Korea', ...byName]);
    expect(names).toHaveLength(227);
    expect(new Set(tables.contry_code.map(({ code_str }) => code_str)).size).toBe(227);
  });

  it.each([
    [82, 'KR', 'Republic of Korea (+82)'],
    [1, 'CA', 'Canada (+1)'],
    [7, 'KZ', 'Kazakhstan (+7)'],
    [42, 'CZ', 'Czech Republic (+42)'],
    [269, 'KM', 'Comoros (+269)'],
    [264, 'NA2', 'Namibia (+264)'],
    [670, 'MP', 'Northern Marianas (+670)'],
    [1242, 'BS', 'Bahamas (+1242)'],
    [1809, 'DM', 'Dominica (+1809)'],
    [90392, 'CY2', 'Northern Cyprus (+90392)'],
  ])('finds the first country with the dialling code %i', (code, code_str, txt) => {
    expect(tables.contry_code.find((country) => country.code === code)).toMatchObject({ code_str, txt });
  });
});

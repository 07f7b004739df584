import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GgtProvider } from '@app/core/language/ggt';
import { type Language, ParamProvider } from '@app/core/param/param';
import type { ShopItem } from '@app/core/shop-item';
import { UtilHelper } from '@app/core/ui/util-helper';
import { ItemWords } from './words';

const translate = vi.fn(async ({ q }: { q: string[] }) => ({ data: { translations: q.map((text) => ({ translatedText: `en:${text}` })) } }));

const wordsOf = (item: Partial<ShopItem>, language: Language = 'en') => {
  TestBed.configureTestingModule({
    providers: [{ provide: GgtProvider, useValue: { translate } }, { provide: UtilHelper, useValue: { deviceLang: async () => 'en' } }],
  });
  TestBed.inject(ParamProvider).locale_ui.set(language);
  const whole = { idx: 1, title: '숨', content: '<b>깊게</b>\n천천히', priceopt: [[1, '1회 & 2회', 100]], ...item } as unknown as ShopItem;
  const words = TestBed.runInInjectionContext(() => new ItemWords(signal(whole)));
  return { toggle: () => words.toggle(), read: () => [words.title(), words.content(), ...words.names()] };
};

describe('the words of an item', () => {
  const korean = ['숨', '<b>깊게</b>\n천천히', '1회 & 2회'];

  it('are translated with their markup, and shown as written again', async () => {
    const { toggle, read } = wordsOf({});
    expect(read()).toEqual(korean);
    await toggle();
    expect(read()).toEqual(['en:숨', 'en:<b>깊게</b><br>천천히', 'en:1회 & 2회']);
    await toggle();
    expect(read()).toEqual(korean);
  });

  it('keep an English title, and stay when they can’t be translated', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { toggle, read } = wordsOf({ title_en: 'Breath' });
    translate.mockRejectedValueOnce(new Error('no network'));
    await toggle();
    expect(read()).toEqual(['Breath', ...korean.slice(1)]);
    await toggle();
    expect([read()[0], translate.mock.lastCall?.[0].q.length]).toEqual(['Breath', 2]);
  });

  it('have the Korean title in Korean only', () => {
    expect(wordsOf({ title: '', title_en: 'Breath' }, 'ko').read()[0]).toBe('');
  });
});

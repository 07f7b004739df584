import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GgtProvider, type TranslationRequest } from '@app/core/language/ggt';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { asWritten, Translator } from './translate';

const setUp = (answer: (text: string) => string) => {
  const translate = vi.fn(async ({ q }: TranslationRequest) => ({
    data: { translations: q.map((text) => ({ translatedText: answer(text) })) },
  }));
  TestBed.configureTestingModule({
    providers: [
      { provide: GgtProvider, useValue: { translate } },
      { provide: UtilHelper, useValue: { deviceLang: async () => '' } },
      { provide: ParamProvider, useValue: { locale_ui: signal('ja') } },
    ],
  });
  return { translator: TestBed.inject(Translator), translate };
};

it('sends text as markup and gives plain text back', async () => {
  const { translator, translate } = setUp((text) => `It&#39;s ${text}`);
  const written = ['<b> &amp;\n1 < 2', '안녕'];
  expect(await translator.translateTexts(written)).toEqual(written.map((text) => `It's ${text}`));
  expect(translate).toHaveBeenCalledWith({ q: ['&lt;b&gt; &amp;amp;<br>1 &lt; 2', '안녕'], target: 'ja' });
});

describe('the translate button', () => {
  const story = { idx: 1, content: '안녕' };

  it('shows the translation and then the own words again', async () => {
    const { translator } = setUp(() => 'Hello');
    const shown = (await translator.toggle(story, 'content'))({ ...story, idx: 2 });
    expect(shown).toEqual({ idx: 2, content: 'Hello', content_ori: '안녕', trans: true });
    expect(asWritten(shown, 'content').content).toBe('안녕');
    expect((await translator.toggle(shown, 'content'))(shown)).toMatchObject({ content: '안녕', trans: false });
  });

  it('changes nothing without a translation, or when the record was edited meanwhile', async () => {
    const { translator, translate } = setUp(() => 'Hello');
    const edited = { ...story, content: '반가워' };
    expect((await translator.toggle(story, 'content'))(edited)).toBe(edited);
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    translate.mockRejectedValueOnce(new Error());
    expect((await translator.toggle(story, 'content'))(story)).toBe(story);
    expect(log).toHaveBeenCalled();
  });
});

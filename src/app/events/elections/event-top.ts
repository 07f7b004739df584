import { ChangeDetectionStrategy, Component, computed, inject, output, signal } from '@angular/core';
import { oneAtATime } from '@app/core/api/calls';
import { InterfaceLanguage } from '@app/core/language/interface-language';
import { LanguageService } from '@app/core/language/language-service';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Language } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';
import { EventLanguage } from './event-language';

/** What stands on top of the election pages: the way out, the page's own buttons, the language, and below them the title. */
@Component({
  selector: 'app-event-top',
  imports: [TranslatePipe],
  templateUrl: './event-top.html',
  styleUrl: './event-top.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventTop {
  private readonly interfaceLanguage = inject(InterfaceLanguage);
  private readonly utilHelper = inject(UtilHelper);
  private readonly languages = inject(LanguageService).getLanguagesQD();
  protected readonly language = inject(EventLanguage);
  private readonly changing = signal(false);
  readonly closed = output();

  protected readonly lang_code2 = computed(() => this.languages.find(({ code }) => code === this.language.set_locale())?.name);

  /** The whole app speaks the chosen language from then on. */
  protected setLocale() {
    return oneAtATime(this.changing, async () => {
      const chosen = this.language.set_locale();
      const options = this.languages.map(({ name, code }) => ({ name, value: code }));
      const answer = await this.utilHelper.openPopup('choice', { title: 'CONFIG_LOCALE', options, chosen });
      if (answer && answer.value !== chosen) await this.interfaceLanguage.choose(answer.value as Language);
    });
  }
}

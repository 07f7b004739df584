import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TapField } from '@app/common/forms/tap-field';
import { Gate } from '@app/common/gates/gate';
import { Legal } from '@app/common/legal';
import { Page } from '@app/common/page/page';
import { PageBar } from '@app/common/ui/page-bar';
import { InterfaceLanguage } from '@app/core/language/interface-language';
import { LanguageService } from '@app/core/language/language-service';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { origins } from '@app/core/param/origins';
import type { Language } from '@app/core/param/param';
import type { AcctType } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { tick } from '@app/core/ui/touch-feedback';
import { AppEnvironment } from '@env';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { AccountBlock } from './account-block';
import { isNewer } from './versions';

type Row = { text: TextKey; open: () => unknown; for?: readonly AcctType[] };

const writers: readonly AcctType[] = ['usr', 'biz'];
const first = '1.0.0';

/** Language, help, the legal documents, the account and the app's version. */
@Component({
  selector: 'app-config',
  imports: [AccountBlock, IonButton, IonContent, IonHeader, IonIcon, PageBar, TapField, TranslatePipe],
  templateUrl: './settings.html',
  styleUrl: './settings.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SettingsPage extends Page<'config'> {
  private readonly language = inject(InterfaceLanguage);
  private readonly languageService = inject(LanguageService);
  private readonly legal = inject(Legal);
  private readonly gate = inject(Gate);
  protected readonly datahelperProvider = inject(DatahelperProvider);

  private readonly all: readonly Row[] = [
    { text: 'CS_Notice', open: () => this.go('util/notice') },
    { text: 'Magazine', open: () => this.go('util/magazine') },
    { text: 'CS_FAQ', open: () => this.go('util/faq') },
    { text: 'CS_Contact', open: () => this.go('util/cs'), for: writers },
    { text: 'CS_Terms', open: () => this.legal.goTerms(this.legal.documents.terms) },
    { text: 'CS_Privacy', open: () => this.legal.goTerms(this.legal.documents.privacy) },
    { text: 'Block_List', open: () => this.go('util/blocklist'), for: writers },
  ];
  protected readonly rows = () => this.all.filter((row) => row.for?.includes(this.datahelperProvider.acct_type()) ?? true);

  protected readonly isVisitor = () => ['guest', 'none'].includes(this.datahelperProvider.acct_type());

  protected readonly version = this.datahelperProvider.getAppVersion() || first;
  protected readonly latest_version = this.datahelperProvider.latest_app_version || first;
  protected readonly ui_version = isNewer(this.latest_version, this.version);
  protected readonly operator = AppEnvironment.operator;
  private readonly changing = signal(false);

  protected languageName() {
    return this.languageService.getLanguages().find(({ code }) => code === this.param.locale_ui())?.name;
  }

  protected async chooseLanguage() {
    if (this.changing()) return;
    const options = this.languageService.getLanguages().map(({ name, code }) => ({ name, value: code }));
    const answer = await this.utilHelper.openPopup('choice', {
      title: 'CONFIG_LOCALE', options, chosen: this.param.locale_ui(),
    });
    if (answer) await this.setLanguage(answer.value as Language);
  }

  private async setLanguage(code: Language) {
    this.utilHelper.btnFeedback(tick);
    this.changing.set(true);
    await this.language.choose(code);
    this.changing.set(false);
  }

  protected goLoginPage() {
    void this.gate.signIn(origins.elsewhere);
  }

  protected goAppUpdate() {
    this.utilHelper.openMarket();
  }

  private go(route: string) {
    if (!this.ui_didenter) return;
    this.utilHelper.btnFeedback();
    void this.navigation.navigateForward(`/${route}`);
  }

  constructor() {
    super();
    addIcons({ chevronForward });
  }
}

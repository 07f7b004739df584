import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ChoiceField } from '@app/common/forms/choice-field';
import { choicesOf, Field, hasChoice, missing, textsOf } from '@app/common/forms/field';
import { chosenIn, RankedChoice } from '@app/common/forms/ranked-choice';
import { filled, isAddress, isCompanyName, isNumber, lengthWithin } from '@app/common/forms/rules';
import { TextArea } from '@app/common/forms/text-area';
import { TextField } from '@app/common/forms/text-field';
import { PhotoField } from '@app/common/media/photo-field';
import { Page } from '@app/common/page/page';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import type { Agency, Host } from '@app/core/company';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { offeredTalents } from '@app/core/static/categories';
import { IonContent } from '@ionic/angular/ion-content';
import { differs, ProfileRoad, taken } from './profile-road';
import { years } from './years';

/** Where the words for an agency and for a host differ. */
const words = {
  biz: { profile: 'Biz_Profile', name: 'Biz_Name', about: 'Biz_Info', closed: 'Biz_Close_Info', note: 'Private_Biz_Info' },
  host: { profile: 'Host_Profile', name: 'Host_Name', about: 'Host_Info', closed: 'Host_Close_Info', note: 'Private_Host_Info' },
} as const;

class CompanyForm {
  readonly fields;
  readonly genres;

  constructor({ name, comment, address, ceo, phone, regnum, homepage, year, genre, imageX = [] }: Partial<Agency>) {
    const text = (value: unknown) => String(value ?? '');
    this.fields = {
      photo: new Field(filled, imageX[0] ?? ''),
      name: new Field(isCompanyName, text(name)),
      year: new Field(filled, text(year || new Date().getFullYear())),
      homepage: new Field(lengthWithin(0, 200), text(homepage)),
      address: new Field(isAddress, text(address)),
      comment: new Field(lengthWithin(0, 10_000), text(comment)),
      ceo: new Field((name) => filled(name) && name.length <= 60, text(ceo)),
      phone: new Field(isNumber, text(phone)),
      regnum: new Field(filled, text(regnum)),
    };
    this.genres = signal<readonly number[]>(chosenIn(genre));
  }
}

/** An agency or a host changes its profile, which is then reviewed again. */
@Component({
  selector: 'app-modify-company',
  imports: [ApplyBar, ChoiceField, IonContent, PhotoField, RankedChoice, TextArea, TextField, TranslatePipe],
  templateUrl: './company.html',
  styleUrl: './editor.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ModifyCompanyPage extends Page<'modify/biz' | 'modify/host'> {
  private readonly datahelperProvider = inject(DatahelperProvider);
  protected readonly isAgency = this.datahelperProvider.acct_type() === 'biz';
  protected readonly words = words[this.isAgency ? 'biz' : 'host'];
  private readonly company: Partial<Agency> = this.record.data;

  protected readonly road = new ProfileRoad(this.isAgency ? 'modify/biz' : 'modify/host');
  protected readonly form = this.road.form(() => new CompanyForm(this.company));
  protected readonly fields = this.form.fields;
  protected readonly years = years;
  protected readonly categories = this.isAgency ? offeredTalents : this.param.host_category_list;

  private readonly texts = computed(() => {
    const { photo: _, year, homepage, ...fields } = textsOf(this.fields);
    return {
      ...fields,
      ...(this.isAgency && { year, homepage }),
      // Without a choice, the one before stays.
      genre: this.form.genres().join(',') || String(this.company.genre ?? ''),
    };
  });
  protected readonly missing = computed(() => {
    const { photo, name, address, ceo, phone, regnum } = this.fields;
    return missing({
      Img: photo, [this.words.name]: name, Biz_Locate: address, Biz_Leadername: ceo, Biz_Callnumber: phone, Biz_Number: regnum,
    });
  });
  private readonly photos = computed(() => [this.fields.photo.value(), ...(this.company.imageX ?? []).slice(1)]);
  private readonly changed = computed(
    () =>
      this.photos()[0] !== this.company.imageX?.[0] || hasChoice(this.fields) || differs(this.texts(), this.company) ||
      this.road.changes.unsettled(),
  );
  protected readonly ready = computed(() => !this.road.sending() && this.changed());

  protected tooMany() {
    this.utilHelper.presentToast('Biz_Genre_Max', 'middle');
  }

  protected async updateProfile() {
    const { name, regnum } = this.fields;
    const saved = await this.road.save(
      {
        texts: this.texts(),
        always: choicesOf(this.fields),
        files: { photo: { photos: this.photos() } },
        refusals: { [taken]: { field: name, why: 'bizname_DUPL_ERR' }, 340: { field: regnum, why: 'Regnum_DUPL_ERR' } },
      },
      this.company,
    );
    if (this.missing().length) void this.scrollToTop();
    if (saved) this.finish(saved);
  }

  private finish(saved: Record<'name' | 'comment' | 'photo', string>) {
    const { getBizData, setBizData, getHostData, setHostData, getAuthFlg } = this.datahelperProvider;
    void this.close();
    this.road.introduce(saved.name, saved.comment, saved.photo);
    const profile = { ...saved, authflg: getAuthFlg() };
    if (this.isAgency) setBizData({ ...getBizData(), ...profile });
    else setHostData({ ...getHostData(), ...profile });
    void this.record.callback?.(profile as Partial<Agency & Host>);
  }
}

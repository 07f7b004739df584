import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ChoiceField } from '@app/common/forms/choice-field';
import { nationalities } from '@app/common/forms/countries';
import { choicesOf, Field, hasChoice, missing, textsOf } from '@app/common/forms/field';
import { LookField } from '@app/common/forms/look-field';
import { chosenIn, RankedChoice } from '@app/common/forms/ranked-choice';
import { filled, isNickname, lengthWithin } from '@app/common/forms/rules';
import { SeveralTexts } from '@app/common/forms/several-texts';
import { TextArea } from '@app/common/forms/text-area';
import { TextField } from '@app/common/forms/text-field';
import { PhotoField } from '@app/common/media/photo-field';
import { Page } from '@app/common/page/page';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { offeredTalents } from '@app/core/static/categories';
import type { User } from '@app/core/user';
import { IonContent } from '@ionic/angular/ion-content';
import { differs, ProfileRoad, taken } from './profile-road';
import { years } from './years';

/** A user's own name, face and interests, while they change them. */
class UserForm {
  readonly fields;
  readonly genres;
  readonly tags;

  constructor(user: Partial<User>) {
    const { nicknm, nicknm2, comment, birth, sex, country, look, genre, hashtag, imageX = [] } = user;
    const text = (value: unknown) => String(value ?? '');
    // "na" stands for nothing.
    const chosen = (value: unknown) => (value === 'na' ? '' : text(value));
    this.fields = {
      avatar: new Field(filled, imageX[0] ?? ''),
      nicknm: new Field(isNickname, text(nicknm)),
      nicknm2: new Field(lengthWithin(0, 30), text(nicknm2)),
      comment: new Field(lengthWithin(0, 80), text(comment)),
      birth: new Field(filled, text(birth || new Date().getFullYear())),
      sex: new Field(undefined, text(sex)),
      country: new Field(filled, chosen(country)),
      look: new Field(filled, chosen(look)),
    };
    this.genres = signal<readonly number[]>(chosenIn(genre));
    this.tags = signal<readonly string[]>(text(hashtag).split(',').slice(0, 5));
  }

  texts() {
    const { avatar: _, ...texts } = textsOf(this.fields);
    return { ...texts, genre: this.genres().join(','), hashtag: this.tags().filter(Boolean).join(',') };
  }

  missing(): readonly TextKey[] {
    const { avatar, nicknm, country, look } = this.fields;
    return missing({ Img: avatar, Nickname: nicknm, Country: country, User_Category: !!this.genres().length, Visual: look });
  }
}

/** A user changes what everybody sees of them. */
@Component({
  selector: 'app-modify-usr',
  imports: [ApplyBar, ChoiceField, IonContent, LookField, PhotoField, RankedChoice, SeveralTexts, TextArea, TextField, TranslatePipe],
  templateUrl: './user.html',
  styleUrl: './editor.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ModifyUserPage extends Page<'modify/usr'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly user = this.record.data;
  protected readonly road = new ProfileRoad('modify/usr');
  protected readonly form = this.road.form(() => new UserForm(this.user));
  protected readonly fields = this.form.fields;

  protected readonly years = years;
  protected readonly sexes = this.param.sex_code.map(({ txt, code }) => ({ text: txt, value: code }));
  protected readonly nationalities = nationalities(this.param.locale_ui());
  protected readonly categories = offeredTalents;

  private readonly photos = computed(() => [this.fields.avatar.value(), ...(this.user.imageX ?? []).slice(1)]);
  private readonly changed = computed(
    () =>
      this.photos()[0] !== this.user.imageX?.[0] || hasChoice(this.fields) || differs(this.form.texts(), this.user) ||
      this.road.changes.unsettled(),
  );
  protected readonly ready = computed(() => !this.road.sending() && this.changed());

  protected tooMany() {
    this.utilHelper.presentToast('User_Genre_Max', 'middle');
  }

  protected async updateProfile() {
    const { nicknm, nicknm2 } = this.fields;
    const saved = await this.road.save(
      {
        texts: this.form.texts(),
        always: { ...choicesOf(this.fields), nicknm2: nicknm2.value() },
        isFree: () => this.isFree(nicknm.value()),
        files: { avatar: { photos: this.photos() } },
        refusals: { [taken]: { field: nicknm, why: 'NICKNAME_DUPL_ERR' } },
      },
      this.user,
    );
    if (this.form.missing().length) void this.scrollToTop();
    if (!saved) return;
    void this.close();
    this.road.introduce(saved.nicknm, saved.comment, saved.avatar);
    if (saved.country) this.datahelperProvider.setCountryStr(saved.country);
    void this.record.callback?.(saved as Partial<User>);
  }

  /** The own ID always is. */
  private async isFree(nicknm: string) {
    return nicknm === this.datahelperProvider.getMyName() || !refused(await this.httpSendProvider.send_check_nicknm(nicknm, 'usr'));
  }
}

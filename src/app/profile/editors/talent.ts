import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ChoiceField } from '@app/common/forms/choice-field';
import { choicesOf, Field, hasChoice, missing, textsOf } from '@app/common/forms/field';
import { isNumber, lengthWithin, type Rule } from '@app/common/forms/rules';
import { TextArea } from '@app/common/forms/text-area';
import { TextField } from '@app/common/forms/text-field';
import { Loading } from '@app/common/lists/loading';
import { MediaField } from '@app/common/media/media-field';
import type { ClipRules } from '@app/common/media/pick';
import { UploadMeter } from '@app/common/media/upload-meter';
import { Finder } from '@app/common/openers/finder';
import { Page } from '@app/common/page/page';
import { withTalent } from '@app/common/people/talents';
import { PhoneForm } from '@app/common/phone/phone-form';
import { ApplyBar } from '@app/common/ui/apply-bar';
import { GuideCard } from '@app/common/ui/guide-card';
import { RetryRow } from '@app/common/ui/retry-row';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { clipFrames, clipLengths } from '@app/core/param/records/media';
import { talentFrom } from '@app/core/param/records/settings';
import { inReview } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { AppAssets } from '@app/core/static/app-assets';
import { pictureViews } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import type { User } from '@app/core/user';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { PhotoSlots } from './photo-slots';
import { differs, ProfileRoad } from './profile-road';

type Talent = Partial<User>;

const line = lengthWithin(1, 200);
const lines = lengthWithin(1, 1000);
const measure: Rule = (text) => /^\d{1,4}$/.test(text);

/** What agencies read about a talent, while the person changes it. */
class TalentForm {
  readonly fields;
  /** A face, a side view and the whole body; an empty text stands for none. */
  readonly photos;
  readonly video;

  constructor(talent: Talent) {
    const field = (name: keyof Talent, rule: Rule) => new Field(rule, String(talent[name] ?? ''));
    this.fields = {
      realnm: field('realnm', lengthWithin(1, 60)),
      phone: field('phone', isNumber),
      job: field('job', line),
      location: field('location', line),
      special: field('special', lines),
      career: field('career', lines),
      lang: field('lang', line),
      military: field('military', line),
      height: field('height', measure),
      weight: field('weight', measure),
    };
    this.photos = signal<readonly string[]>([0, 1, 2].map((slot) => talent.image2X?.[slot] ?? ''));
    this.video = signal(talent.image3X?.[0] ?? '');
  }

  missing(isCheckingPhone: boolean): readonly TextKey[] {
    const { realnm, phone, job, location, special, career, lang, military, height, weight } = this.fields;
    return missing({
      Img: this.photos().some(Boolean), Real_Name: realnm, ...(isCheckingPhone ? { New_Phone_Check: false } : { Phone_Num: phone }),
      Job: job, Location: location, Special: special, Career: career, User_Lang: lang, Military: military, Height: height, Weight: weight,
      Video: !!this.video(),
    });
  }
}

/** A user tells agencies about their talent. After each change the profile is reviewed again. */
@Component({
  selector: 'app-modify-usr2',
  imports: [
    ApplyBar, ChoiceField, GuideCard, IonButton, IonContent, MediaField, PhoneForm, PhotoSlots, RetryRow, TextArea,
    TextField, TranslatePipe, UploadMeter,
  ],
  templateUrl: './talent.html',
  styleUrls: ['./editor.scss', './talent.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ModifyTalentPage extends Page<'modify/usr2'> {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly finder = inject(Finder);

  protected readonly road = new ProfileRoad('modify/usr2');
  private talent: Talent = this.record.data;
  protected readonly form = signal<TalentForm | undefined>(undefined);
  protected readonly loading = new Loading();
  /** Nobody has seen it yet. */
  protected readonly isFirst = this.datahelperProvider.getAuthFlg() < inReview;
  /** The number is proven by a code before it counts. */
  protected readonly checking = signal(false);

  /** 5 to 60 seconds. */
  protected readonly clip: ClipRules = { trimflg: clipLengths.aMinute, cropflg: clipFrames.all };
  protected readonly military = this.param.mili_code.map(({ txt, code }) => ({ text: txt, value: code }));
  protected readonly missing = computed(() => this.form()?.missing(this.checking()) ?? []);
  protected readonly ready = computed(() => {
    const form = this.form();
    return !!form && !this.checking() && !this.road.sending() && this.isChanged(form);
  });

  constructor() {
    super();
    if (this.record.flg === talentFrom.backEnd) void this.load();
    else this.edit();
  }

  protected load() {
    const { getMyAcctId, acct_type } = this.datahelperProvider;
    return this.loading.run(async (ask) => {
      await ask(() => this.finder.user(getMyAcctId()));
      const talent = await ask(() => this.httpSendProvider.send_profile_extra_usr(getMyAcctId(), getMyAcctId(), acct_type()));
      this.talent = withTalent(this.talent, talent);
      this.edit();
      return 'ended';
    });
  }

  private edit() {
    const form = this.road.form(() => new TalentForm(this.talent));
    this.checking.set(!form.fields.phone.value() && this.datahelperProvider.getAuthFlg() < inReview);
    this.form.set(form);
  }

  private isChanged({ photos, video, fields }: TalentForm) {
    const { image2X = [], image3X = [] } = this.talent;
    const sameMedia = video() === (image3X[0] ?? '') && photos().every((photo, slot) => photo === (image2X[slot] ?? ''));
    return !sameMedia || hasChoice(fields) || this.road.changes.unsettled() || differs(textsOf(fields), this.talent);
  }

  protected takeNumber(number: string) {
    this.form()?.fields.phone.value.set(number);
    this.checking.set(false);
  }

  protected goReviewGuide() {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: [AppAssets.review_before], flg: pictureViews.videos });
  }

  protected async updateProfile({ fields, photos, video }: TalentForm) {
    const { getAuthFlg, setCommuRefreshFlg } = this.datahelperProvider;
    const files = { photo2: { video: video() }, photo: { photos: photos().filter(Boolean) } };
    const saved = await this.road.save({ texts: textsOf(fields), always: choicesOf(fields), files }, this.talent);
    if (!saved) return;
    void this.close();
    if (this.isFirst) setCommuRefreshFlg('-1');
    void this.record.callback?.({ ...saved, authflg: getAuthFlg() });
  }
}

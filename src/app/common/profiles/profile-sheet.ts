import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { WrittenIn } from '@app/core/language/written-in';
import { approved, reviewTexts } from '@app/core/session/account';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import type { User } from '@app/core/user';
import type { Field } from '../forms/field';
import { TextArea } from '../forms/text-area';
import { TextField } from '../forms/text-field';
import { Flag } from '../people/flag';
import { traits } from '../people/traits';
import { Picture } from '../ui/picture';

/** A line of the sheet: a text or tags of the performer's own, the key of a text, or several. */
type Line = {
  name: TextKey; text?: string; tags?: readonly string[]; key?: TextKey; keys?: readonly TextKey[]; missing?: TextKey; isNumber?: true;
};

const military: Partial<Record<string, TextKey>> = { 1: 'Military_None', 2: 'Military_Not_Yet', 3: 'Military_Served' };
/** What the photos show, in this order. */
const views = ['face', 'side', 'body'];

const told = (name: TextKey, text?: string): Line => ({ name, text, missing: 'Need_Input' });
const measured = (name: TextKey, size: User['height'], unit: string): Line => ({
  ...told(name, Number(size) ? `${size} ${unit}` : ''),
  isNumber: true,
});

/** Owners read "My tags". */
const ofOthers: Partial<Record<TextKey, TextKey>> = { Visual: 'Looks', User_Tag: 'Tags' };

const linesOf = (user: User): Line[] => {
  const { age, sex, talents, looks, tags } = traits(user);
  return [
    told('Real_Name', user.realnm),
    told('Phone_Num', user.phone && `+${user.phone}`),
    { name: 'Birth', text: String(user.birth ?? '') },
    { name: 'Age', key: age },
    { name: 'Sex', key: sex },
    { name: 'Country', key: user.country === 'na' ? 'Non_Input' : undefined },
    { name: 'User_Category', keys: talents, missing: 'Category_Set' },
    { name: 'Visual', keys: looks, missing: 'Visual_Set' },
    { name: 'User_Tag', tags, missing: 'Need_Input' },
    told('Job', user.job),
    told('Location', user.location),
    told('Special', user.special),
    told('Career', user.career),
    told('User_Lang', user.lang),
    { name: 'Military', key: military[String(user.military)], missing: 'Need_Input' },
    measured('Height', user.height, 'cm'),
    measured('Weight', user.weight, 'kg'),
  ];
};

const says = ({ name, text, key, keys, tags }: Line, { country }: User) =>
  !!(text || key || keys?.length || tags?.length || (name === 'Country' && country));

/**
 * What agencies learn of a performer: photos, facts, and whether the team has approved them. Owners read where something
 * is missing. A line that has a field can be written.
 */
@Component({
  selector: 'app-profile-sheet',
  imports: [Flag, Picture, TextArea, TextField, TranslatePipe, WrittenIn],
  templateUrl: './profile-sheet.html',
  styleUrl: './profile-sheet.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileSheet {
  protected readonly ofOthers = ofOthers;
  private readonly utilHelper = inject(UtilHelper);

  readonly user = input.required<User>();
  readonly mine = input(false);
  /** The photos and most facts are still to come. */
  readonly loading = input(false);
  /** Fields by the names of their lines. */
  readonly fields = input<Partial<Record<TextKey, Field>>>({});
  /** The owner wants to add what is missing: the name of its line. */
  readonly fill = output<TextKey>();

  protected readonly views = views;
  /** Others read what is there; its owner also what is missing. */
  protected readonly lines = computed(() => linesOf(this.user()).filter((line) => this.mine() || says(line, this.user())));
  protected readonly state = computed(() => reviewTexts[this.user().authflg ?? 0]);
  protected readonly isApproved = computed(() => this.user().authflg === approved);

  protected photoView(index: number) {
    this.utilHelper.btnFeedback(tick);
    void this.utilHelper.openPopup('images', { imgs: this.user().image2X ?? [], index });
  }
}

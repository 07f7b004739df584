import { inject, Injector } from '@angular/core';
import { Analytics } from '@app/common/analytics/analytics';
import { changedTexts } from '@app/common/editing/changed-fields';
import { Changes } from '@app/common/editing/changes';
import { Drafts } from '@app/common/editing/drafts';
import { type Files, type Refusals, UploadRoad } from '@app/common/editing/upload-road';
import { Finder } from '@app/common/openers/finder';
import { Talents } from '@app/common/people/talents';
import { refused } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import { inBackground } from '@app/core/api/turns';
import { inReview } from '@app/core/session/account';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Settings } from '@app/device/settings';

/** Where the four editors differ. `event` ends the names of what is reported. All but the first one are reviewed. */
const editors = {
  'modify/usr': { folder: 'profile-usr', command: 'send_profile_modify_usr_basic', event: 'user_basic', done: 'User_Profile_Modified2' },
  'modify/usr2': { folder: 'profile-usrx', command: 'send_profile_modify_usr', event: 'user_detail', done: 'User_Profile_Modified' },
  'modify/biz': { folder: 'profile-biz', command: 'send_profile_modify_biz', event: 'biz', done: 'Biz_Profile_Modified' },
  'modify/host': { folder: 'profile-biz', command: 'send_profile_modify_host', event: 'host', done: 'Host_Profile_Modified' },
} as const;
type ProfileEditor = keyof typeof editors;

/** Somebody else has this name. */
export const taken = 204;

type Written<T, K extends string> = {
  /** All that the form holds, as the back end spells it. */
  texts: T;
  /** What goes along although it may be as it was. */
  always: object;
  /** Whether a new name is free. */
  isFree?: () => Promise<boolean>;
  files: Record<K, Files>;
  refusals?: Refusals;
};

/**
 * The road of a changed profile: new files are stored, then only what differs from the profile as it was opened goes out.
 */
export class ProfileRoad {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly drafts = inject(Drafts);
  private readonly finder = inject(Finder);
  private readonly talents = inject(Talents);
  private readonly injector = inject(Injector);
  private readonly settings = inject(Settings);
  private readonly analytics = inject(Analytics);
  private readonly kind;
  private readonly road;
  readonly sending;
  readonly changes;

  constructor(private readonly editor: ProfileEditor) {
    this.kind = editors[editor];
    this.road = new UploadRoad(this.kind.folder);
    this.sending = this.road.sending;
    this.changes = new Changes(editor, () => this.renew());
    this.analytics.count(`modify_enter_${this.kind.event}`);
  }

  /** The form as it is now, with what a failure has left of this person's changes. */
  form<T extends object>(make: () => T) {
    return this.changes.form(make, this.injector);
  }

  /** What has arrived all the same shows: on the tab when it opens, and of a performer on other pages at once. */
  private renew() {
    const { acct_type, getMyAcctId, setMyName, setProfileRefreshFlg } = this.datahelperProvider;
    setProfileRefreshFlg(true);
    if (acct_type() !== 'usr') return;
    void inBackground(async () => {
      const user = await this.finder.user(getMyAcctId());
      if (!user) return;
      setMyName(user().nicknm);
      await this.talents.learn(user);
    });
  }

  /** Completes with all that was saved, as texts; without it the person knows why, and the form stays as it is. */
  async save<T extends Partial<Record<string, string>>, K extends string>({ texts, always, isFree, files, refusals }: Written<T, K>, opening: object) {
    const acctid = this.datahelperProvider.getMyAcctId();
    const { risked } = this.changes;
    const names = await this.road.send<K>({
      notice: 'Uploading_Fix6',
      files,
      command: async (names) => {
        // A name that may have arrived is taken by the person themselves.
        if (isFree && !risked.has('nicknm') && !(await isFree())) return { result: taken };
        const reply = await this.httpSendProvider[this.kind.command]({ ...changedTexts({ ...texts, ...names }, opening, risked), ...always, acctid });
        // At once: the review may be over before the editor has closed.
        if (this.editor !== 'modify/usr' && !refused(reply) && this.datahelperProvider.isMe(acctid)) this.datahelperProvider.setAuthFlg(inReview);
        return reply;
      },
      refusals,
    });
    this.changes.tried(!!names);
    // Whoever has signed out meanwhile leaves nothing of themselves to the next person.
    if (!names || !this.datahelperProvider.isMe(acctid)) return undefined;
    this.drafts.forget(this.editor);
    this.datahelperProvider.setProfileRefreshFlg(true);
    this.utilHelper.presentToast(this.kind.done, 'middle');
    this.analytics.count(`modified_${this.kind.event}`);
    return { ...texts, ...names };
  }

  /** The own name and face follow everywhere, also after the next start. */
  introduce(name: string, comment: string, photos: string) {
    const { setMyName, setComments, setMyAvatar } = this.datahelperProvider;
    setMyName(name);
    setComments(comment);
    setMyAvatar(photos);
    this.settings.keep('nicknm', name);
    this.settings.keep('photofile', photos);
  }
}

/** Whether a form differs from the profile as it was opened. */
export const differs = (texts: Partial<Record<string, string>>, opening: object) => Object.keys(changedTexts(texts, opening)).length > 0;

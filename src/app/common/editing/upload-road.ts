import { inject, signal } from '@angular/core';
import { busyWhile, CallFailure } from '@app/core/api/calls';
import type { Reply } from '@app/core/api/command';
import { HttpSendProvider } from '@app/core/api/http-send';
import type { TextKey } from '@app/core/language/text-key';
import { DatahelperProvider } from '@app/core/session/datahelper';
import { alerts } from '@app/core/ui/popup-kinds';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { hideKeyboard, leaving } from '@app/device/keyboard';
import { wait } from '@app/device/wait';
import type { Field } from '../forms/field';
import { MediaUpload, type UploadFolder } from '../media/upload';
import { Timers } from '../page/timers';

/** How long the media host may take to make the sizes that pages show. */
const preparing = 4000;

/** Photos or a video, by the addresses that the editor shows. */
export type Files = { photos: readonly string[] } | { video: string };
/** Under which names the files were stored, as commands carry them: several are joined by ",". */
export type StoredNames<K extends string> = Record<K, string>;

/** The person is told why, at the field that can't stay as it is where there is one. When nothing can be sent any more, the editor is left. */
type Refusal = { why: TextKey } & ({ field: Field } | { leave?: () => unknown });
/** By the back end's answer. */
export type Refusals = Partial<Record<number | 'other', Refusal>>;

type Load<K extends string> = {
  /** What the person reads meanwhile. */
  notice?: TextKey;
  /** By the fields of the command that name them. */
  files: Record<K, Files>;
  /** Sends what was written. */
  command: (names: StoredNames<K>) => Promise<Reply>;
  refusals?: Refusals;
  /** The page shows what was sent from this phone: nobody waits until the media host is ready. */
  atOnce?: boolean;
};

/**
 * The road from an editor's confirm button to its end: all files are stored, then the command goes out.
 *
 *     protected readonly road = new UploadRoad('post');
 *     …
 *     const files = { photo: { video }, thumb: { photos: [cover] } };
 *     const command = ({ photo, thumb }) => this.httpSendProvider.send_clg_post_create({ …, photo, thumb });
 *     if (await this.road.send({ notice: 'Uploading', files, command })) this.finish();
 */
export class UploadRoad {
  private readonly httpSendProvider = inject(HttpSendProvider);
  private readonly datahelperProvider = inject(DatahelperProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly timers = new Timers();
  private readonly media;

  /** The editor is locked from the tap until it closes, or until the person may try again. */
  readonly sending = signal(false);

  constructor(folder: UploadFolder) {
    this.media = new MediaUpload(folder);
  }

  /** Completes with the names once all is sent. Without them the person knows why, and nothing of the editor is lost. */
  async send<K extends string>({ notice, files, command, refusals, atOnce }: Load<K>): Promise<StoredNames<K> | undefined> {
    if (this.sending()) return undefined;
    this.sending.set(true);
    this.httpSendProvider.upload_percent.set(0);
    this.httpSendProvider.askAgain();
    this.utilHelper.btnFeedback(tick);
    if (hideKeyboard()) await wait(leaving);
    await this.utilHelper.loadingProgress2();
    const endNotice = notice ? this.utilHelper.presentToastTime(notice, 'bottom', 30_000) : undefined;

    // Without an outcome the channel has said what went wrong.
    let outcome: StoredNames<K> | number | 'not stored' | undefined;
    await busyWhile(this.carry(files, command, atOnce).then((end) => (outcome = end)));

    void endNotice?.();
    await this.utilHelper.loadingEnd();
    if (outcome === 'not stored') this.utilHelper.alertShow(alerts.uploadFailed);
    if (typeof outcome === 'number') this.refuse(refusals?.[outcome] ?? refusals?.other);
    const names = typeof outcome === 'object' ? outcome : undefined;
    this.sending.set(!!names);
    return names;
  }

  private refuse(refusal?: Refusal) {
    if (refusal && 'field' in refusal) return refusal.field.refuse(refusal.why);
    this.utilHelper.presentToast(refusal?.why ?? 'NETWORK_DATA_ERR', 'middle');
    refusal?.leave?.();
  }

  private async carry<K extends string>(files: Record<K, Files>, command: Load<K>['command'], atOnce = false) {
    const acctid = this.datahelperProvider.getMyAcctId();
    const names: Partial<StoredNames<K>> = {};
    for (const field of Object.keys(files) as K[]) {
      const stored = await this.store(files[field]);
      if (stored === undefined) return 'not stored';
      names[field] = stored;
    }
    // Files take their time. Whoever has signed in meanwhile sends nothing that isn't theirs.
    if (acctid !== this.datahelperProvider.getMyAcctId()) throw new CallFailure('left');
    return this.finish(names as StoredNames<K>, command, atOnce);
  }

  private async store(files: Files) {
    if ('photos' in files) return (await this.media.photos(files.photos))?.join(',');
    return files.video && this.media.video(files.video);
  }

  private async finish<K extends string>(names: StoredNames<K>, command: Load<K>['command'], atOnce: boolean) {
    const { result = 200 } = await command(names);
    if (result !== 200) return result;
    if (atOnce) return names;

    const { upload_percent } = this.httpSendProvider;
    const rest = this.timers.every(1000, () => upload_percent.update((percent) => percent && Math.min(99, percent + 1)));
    await wait(preparing);
    rest();
    return names;
  }
}

import { inject } from '@angular/core';
import { HttpSendProvider } from '@app/core/api/http-send';
import { tick } from '@app/core/ui/touch-feedback';
import { UtilHelper } from '@app/core/ui/util-helper';
import { wait } from '@app/device/wait';

/** A sign-in that takes longer no longer keeps the person from tapping. */
const limit = 20_000;

/**
 * The lock of the buttons that sign someone in: one sign-in at a time, under the loading indicator. A tap while one is
 * under way only frees the buttons, so that nobody is stuck behind a kit that never answers.
 */
export class LockedSignIn {
  private readonly utilHelper = inject(UtilHelper);
  private readonly httpSendProvider = inject(HttpSendProvider);
  private btn_flg = true;

  /** Answers whether this tap starts a sign-in. */
  take() {
    this.btn_flg = !this.btn_flg;
    if (this.btn_flg) return false;
    this.utilHelper.btnFeedback(tick);
    // What has failed before, perhaps for somebody else, doesn't hold this one back.
    this.httpSendProvider.askAgain();
    return true;
  }

  showLoading() {
    return this.utilHelper.loadingProgress2(limit);
  }

  /** Nobody was signed in: the person may try again at once. */
  free() {
    this.btn_flg = true;
    return this.utilHelper.loadingEnd();
  }

  /** Whoever is signed in is led on meanwhile, so this outlives the page. */
  async loadingEnd(after = 0) {
    await wait(after + 1000);
    this.btn_flg = true;
    await wait(500);
    await this.utilHelper.loadingEnd();
  }
}

import { inject, type Injector, signal } from '@angular/core';
import { UtilHelper } from '@app/core/ui/util-helper';
import { Drafts } from './drafts';

/**
 * What an editor changes of something that exists. Whoever closes it gives the changes up; only a failure keeps them, and what
 * takes people away from it. When nobody knows whether they have arrived, `renew` makes pages show what everybody else sees by
 * now.
 */
export class Changes {
  private readonly drafts = inject(Drafts);
  private readonly utilHelper = inject(UtilHelper);
  private hasFailed = false;
  private isLeft = false;
  private isShown = false;
  /** The fields that were sent without an answer. */
  readonly risked;
  /** Nobody knows whether what was sent has arrived. */
  readonly unsettled;

  constructor(private readonly editor: string, private readonly renew: () => unknown) {
    this.risked = this.drafts.risked(editor);
    this.unsettled = signal(this.risked.size > 0);
    this.drafts.onClosed(() => (this.hasFailed ? this.settle() : this.giveUp()), () => this.settle());
  }

  /** The form as it is now, with what was kept. Nobody shall take that for saved. */
  form<T extends object>(make: () => T, injector?: Injector) {
    const form = this.drafts.open(this.editor, make, { injector, exists: true });
    this.isShown = true;
    if (this.drafts.isBegun(this.editor) && !this.unsettled() && !this.isLeft) this.utilHelper.presentToast('Changes_Kept', 'middle');
    return form;
  }

  /** A try has ended, perhaps after the person has closed the editor. */
  tried(isDone: boolean) {
    this.hasFailed = !isDone;
    this.unsettled.set(!isDone && this.risked.size > 0);
    if (!isDone && this.isLeft) this.giveUp();
  }

  /** The person closes the editor, perhaps while it still sends. */
  giveUp() {
    this.isLeft = true;
    this.settle();
    // Nobody gives up what they haven't seen: the form may still be on its way.
    if (this.isShown) this.drafts.forget(this.editor);
  }

  private settle() {
    if (this.unsettled()) this.renew();
    this.unsettled.set(false);
  }
}

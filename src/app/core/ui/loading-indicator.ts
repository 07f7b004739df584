import type { LoadingController } from '@ionic/angular';

/** The one loading indicator. It blocks touches while it is on screen. */
export class LoadingIndicator {
  private currentLoading?: Promise<HTMLIonLoadingElement | undefined>;

  constructor(private readonly loadings: LoadingController) {}

  /** Completes when the indicator is on screen. With a duration in ms it closes itself. */
  async show(duration = 0) {
    void this.end();
    const created = this.loadings
      .create({ mode: 'ios', cssClass: 'loading-progress2', spinner: null, duration })
      // What it stands for goes on without it.
      .catch((error) => void console.warn('The loading indicator could not be shown', error));
    this.currentLoading = created;
    const indicator = await created;
    // Ended or replaced before it could be shown.
    if (this.currentLoading !== created) return indicator?.remove();
    await indicator?.present();
  }

  async end() {
    const current = this.currentLoading;
    this.currentLoading = undefined;
    await (await current)?.dismiss();
  }
}

import { inject, Injectable } from '@angular/core';
import type { Article } from '@app/core/article';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { UtilHelper } from '@app/core/ui/util-helper';
import { shortLink } from '@app/device/links';
import { share } from '@app/device/share';

/** Something of the app that a link opens: its kind and number, its picture, and what is said about it. */
type Shareable = { link: `${string},${number}`; picture?: string; korean: string; english: string };

const subjects = ['빛나는 너를 더욱 빛나게! 젤보리아(Zelvoria)', 'Let your charm shine (like a star) at Zelvoria!'];

/** Shares links into the app. */
@Injectable({ providedIn: 'root' })
export class Sharing {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);

  challenge({ idx, title, image }: { idx: number; title: string; image?: readonly string[] }) {
    const [korean, english] = [`[${title}] 챌린지 확인하러 가기!`, `[${title}] Move to the Challenge!`];
    return this.share({ link: `challenge,${idx}`, picture: image?.[0], korean, english });
  }

  entry({ idx, nicknm, image }: { idx: number; nicknm: string; image?: readonly string[] }) {
    const [korean, english] = [
      `젤보리아 챌린지에 도전하는 [${nicknm}] 응원해줘!`, `Cheer for [${nicknm}] entering the Zelvoria challenge!`,
    ];
    return this.share({ link: `clgpost,${idx}`, picture: image?.[0], korean, english });
  }

  article({ idx, title, title_en, thumbX }: Pick<Article, 'idx' | 'title' | 'title_en' | 'thumbX'>) {
    const [korean, english] = [`매거진 [${title}]을 공유해요!`, `Magazine [${title_en || title}] is shared to you! `];
    return this.share({ link: `magazine,${idx}`, picture: thumbX?.[0], korean, english });
  }

  /** Answers whether it was shared; a link that can't be made or is not sent tells nobody. */
  async share({ link, picture = AppAssets.web_logo, korean, english }: Shareable) {
    const [message, subject] = this.param.locale_ui() === 'ko' ? [korean, subjects[0]] : [english, subjects[1]];
    void this.utilHelper.loadingProgress2();
    try {
      const outcome = await share(shortLink(link, picture).then((url) => ({ message, subject, url })));
      if (outcome === 'copied') this.utilHelper.presentToast('COPY_DONE', 'middle');
      if (outcome === 'refused') this.utilHelper.presentToast('COPY_FAIL', 'middle');
      return outcome === 'shared' || outcome === 'copied';
    } catch (error) {
      console.error('The link could not be shared', error);
      return false;
    } finally {
      void this.utilHelper.loadingEnd();
    }
  }
}

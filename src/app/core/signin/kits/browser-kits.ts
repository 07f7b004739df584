import { Injector } from '@angular/core';
import { recall, remember } from '@app/device/memory';
import { askService } from '@app/hosted/local-service';
import type { Modals } from '../../ui/modals';
import type { SignInKits } from './kits';

export type Kit = keyof SignInKits;

/** Someone chosen in a kit: who they are there, and the kit's token for them. */
export type Chosen = { uid: string; id: string; name: string; email: string; photo: string; token: string };

/** Whom the Google kit signs in without asking. */
const remembered = 'kits.google';

/** The kits of a browser: a sheet offers the demo community's people and someone new. */
export const browserKits = (modals: Modals): SignInKits => {
  const choose = async (kit: Kit): Promise<Chosen> => {
    const { KIT, KitChooser } = await import('./kit-chooser/kit-chooser');
    const injector = Injector.create({ providers: [{ provide: KIT, useValue: kit }] });
    const sheet = await modals.create({ component: KitChooser, injector, cssClass: 'kit-chooser' });
    await sheet.present();
    const { data } = await sheet.onWillDismiss<Chosen>();
    if (!data) throw new Error('The sign-in was cancelled');
    return data;
  };
  const nothing = async () => undefined;
  let onFacebook: Chosen | undefined;

  return {
    apple: { signIn: async () => ({ identityToken: (await choose('apple')).token }) },

    facebook: {
      login: async () => ({ accessToken: (onFacebook = await choose('facebook')).token }),
      profile: async () => onFacebook!,
      logout: nothing,
    },

    google: {
      login: async () => {
        const { uid, token } = await choose('google');
        remember(remembered, uid);
        return { idToken: token };
      },
      trySilentLogin: async () => {
        const uid = recall<string>(remembered);
        if (!uid) throw new Error('Nobody is remembered');
        return { idToken: (await askService<Chosen>('kits/choose', { kit: 'google', uid })).token };
      },
      logout: async () => remember(remembered, undefined),
    },

    kakao: {
      login: async () => {
        const { id, token, name, email, photo } = await choose('kakao');
        const profile = { nicknm: name, thumbnail_image_url: photo };
        return { id: Number(id), accessToken: token, kakao_account: { email, profile } };
      },
      logout: nothing,
    },

    naver: {
      login: async () => {
        const { id, token, name, email, photo } = await choose('naver');
        return { id, name, email, profile_image: photo, accessToken: token };
      },
      logout: nothing,
      unlinkApp: nothing,
      refreshAccessToken: nothing,
      getAccessToken: nothing,
    },
  };
};

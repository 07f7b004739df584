import { AppEnvironment } from '@env';

/** Folders whose pictures are read in a small and a large size. */
type Folder =
  | 'profile_usr' | 'profile_biz' | 'profile_usrx' | 'audition' | 'highlight' | 'notice' | 'post' | 'clgpost'
  | 'mission' | 'curation' | 'banner' | 'challenge' | 'shop_main' | 'sponsor' | 'magazine';

/** The addresses of files that a record names, joined by ",". */
export const addresses = (names: string, prefix: string) => names.split(',').map((name) => prefix + name);

/** A record's pictures: `image` small ones, `imageX` large ones. A record without pictures has neither. */
export const pictures = (names: string | null | undefined, folder: Folder): { image?: string[]; imageX?: string[] } =>
  names
    ? {
        image: addresses(names, AppEnvironment[`url_${folder}_s`]),
        imageX: addresses(names, AppEnvironment[`url_${folder}_l`]),
      }
    : {};

/** The small pictures of a person who appears in someone else's record. */
export const faces = (names: string | null | undefined) =>
  names ? addresses(names, AppEnvironment.url_profile_usr_s) : undefined;

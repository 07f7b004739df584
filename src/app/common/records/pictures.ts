import { type Media, photos, type Pictures, video } from '@app/core/pictures';
import { AppEnvironment } from '@env';

/** Folders whose pictures are read in a small and a large size. */
type Folder =
  | 'profile_usr' | 'profile_biz' | 'profile_usrx' | 'audition' | 'highlight' | 'notice' | 'post' | 'clgpost'
  | 'mission' | 'curation' | 'banner' | 'challenge' | 'shop_main' | 'sponsor' | 'magazine';
/** Those that hold videos too. */
type MediaFolder = 'highlight' | 'post' | 'clgpost' | 'mission' | 'sponsor';

/** The addresses of files that a record names, joined by ",". */
export const addresses = (names: string, prefix: string) => names.split(',').map((name) => prefix + name);

/** A record's pictures. One without pictures has neither. */
export const pictures = (names: string | null | undefined, folder: Folder): Pictures =>
  names
    ? {
        image: addresses(names, AppEnvironment[`url_${folder}_s`]),
        imageX: addresses(names, AppEnvironment[`url_${folder}_l`]),
      }
    : {};

/** A record's photos or its video. The first file tells which, where the record doesn't. */
export const media = (names: string | null | undefined, folder: MediaFolder, type = kindOf(names)): Media => {
  if (!names || !type) return { type: undefined, image: undefined, imageX: undefined };
  if (type === photos) return { type, ...pictures(names, folder) };
  const [name] = names.split('.');
  return {
    type,
    image: [`${AppEnvironment[`url_${folder}_s`]}${name}.jpg`],
    imageX: addresses(names, AppEnvironment[`url_${folder}_m`]),
  };
};

const kinds: Record<string, Media['type']> = { jpg: photos, mp4: video };
const kindOf = (names: string | null | undefined) => kinds[/^[^.,]+\.(jpg|mp4)(,|$)/.exec(names ?? '')?.[1] ?? ''];

/** The small pictures of a person who appears in someone else's record. */
export const faces = (names: string | null | undefined) =>
  names ? addresses(names, AppEnvironment.url_profile_usr_s) : undefined;

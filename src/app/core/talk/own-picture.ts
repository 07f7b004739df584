import { AppEnvironment } from '@env';

/**
 * Talks hold whole addresses, which anybody could have written there. Only our own media host is asked for pictures, by
 * the address that it has now.
 */
export const ownPicture = (address = '') => {
  const [, file] = /\/((?:chats|profile-usr|profile-biz)\/s\/[\w-]+\.\w+)$/.exec(address) ?? [];
  return file ? `${AppEnvironment.media_url}/${file}` : '';
};

import { AppEnvironment } from '@env';

const { cdn_url, servername, version, platform } = AppEnvironment;

/** The file that says where the command channel of this version is. */
export const configuration = `${cdn_url}/version/${servername}/${version}/${platform === 2 ? 'ios' : 'android'}/env.json`;

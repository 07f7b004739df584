import { AppEnvironment } from '@env';
import { systems } from '../static/systems';

const { cdn_url, servername, version, platform } = AppEnvironment;

/** The file that says where the command channel of this version is. */
export const configuration = `${cdn_url}/version/${servername}/${version}/${platform === systems.ios ? 'ios' : 'android'}/env.json`;

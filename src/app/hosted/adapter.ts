import * as local from './local/local';

/** The back end that stands behind `Hosted`. A release build reads `adapter.release.ts` in this file's place. */
export const adapter = async () => local;

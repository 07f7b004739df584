import { CallFailure } from '@app/core/api/calls';
import type { DatahelperProvider } from '@app/core/session/datahelper';

/**
 * The reply to a command about the own account. It fails when that person has signed out meanwhile: the next one on this
 * phone must find nothing of them.
 */
export const ownReply = async <T>({ getMyAcctId }: Pick<DatahelperProvider, 'getMyAcctId'>, command: Promise<T>) => {
  const asked = getMyAcctId();
  const reply = await command;
  if (asked !== getMyAcctId()) throw new CallFailure('abandoned');
  return reply;
};

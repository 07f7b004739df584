import type { AgencyRow } from '@app/core/company';
import type { DatahelperProvider } from '@app/core/session/datahelper';

/** What the sign-in has told of the agency or the host on this phone. */
export const ownCompany = ({ acct_type, getMyAcctId, getMyName, getComments, getBizData, getHostData }: DatahelperProvider): AgencyRow => {
  const { genre, photo = '' } = acct_type() === 'host' ? getHostData() : getBizData();
  return { acctid: getMyAcctId(), name: getMyName(), photo, comment: getComments(), ...(genre && { genre }) };
};

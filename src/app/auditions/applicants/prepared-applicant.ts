import { withTalent } from '@app/common/people/talents';
import { preparedUser } from '@app/common/records/people';
import { media } from '@app/common/records/pictures';
import type { ApplicationReply } from '@app/core/api/replies';
import type { Applicant } from '@app/core/param/records/auditions';
import type { DatahelperProvider } from '@app/core/session/datahelper';

/** An application with the addresses of its pictures and its video. */
export const preparedApplicant = (application: ApplicationReply, dates: DatahelperProvider): Applicant => {
  const { mission1, mission2, mission3 } = application;
  return {
    ...withTalent(preparedUser(application, dates), application),
    mission3,
    mission1imgX: media(mission1, 'mission').imageX,
    mission2imgX: media(mission2, 'mission').imageX,
  };
};

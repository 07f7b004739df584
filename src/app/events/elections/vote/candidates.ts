import { CandidateRow } from '@app/core/api/rows';
import type { Candidate, ElectionDetails } from '@app/core/election';
import { artistPictures, artists } from '@app/core/static/artists';
import { AppEnvironment } from '@env';

/** Somebody to vote for, with the pictures of the grid and of the board. */
export type Star = Candidate & { imagefm?: string; imagefm2?: string };

/** Those who can be picked have an `aliveflg` of 1. The grid shows no more than forty. */
export const candidatesOf = ({ candidate_list = [] }: ElectionDetails): Star[] =>
  CandidateRow.fromJson(candidate_list)
    .lists.map((candidate) => ({ ...candidate, ...picturesOf(candidate) }))
    .sort((one, other) => Number(one.aliveflg) - Number(other.aliveflg));

/** A number names one of the event's own artists, anything else a picture that somebody has uploaded. */
const picturesOf = ({ image }: Candidate) => {
  if (!image) return {};
  const artist = artists[Number(image) - 1];
  const uploaded = AppEnvironment.url_profile_usr_s + image;
  const { photo, cutout } = artist ? artistPictures(Number(image), artist[1]) : { photo: uploaded, cutout: uploaded };
  return { imagefm: photo, imagefm2: cutout };
};

import { faces, media } from '@app/common/records/pictures';
import type { RecordOf } from '@app/core/api/layout';
import type { SponsorMsgRow } from '@app/core/api/rows';
import type { OpenedMail } from '@app/core/mail';
import { type Media, photos, video } from '@app/core/pictures';
import type { AnyDate } from '@app/core/session/seoul-time';
import { photoMark } from '@app/core/talk/talk';
import type { Answer } from './answer';

/** What one person has written to another with a gift, or with the answer to one. A silent one has no words, whatever it shows. */
export type Message = Media & { isMine: boolean; name?: string; face?: string; date?: AnyDate; text: string; isSilent?: boolean };

type Written = Partial<Record<'msg' | 'photo' | 'avatar', string>>;

const written = ({ msg = '', photo, avatar }: Written) => ({
  ...media(photo, 'sponsor'),
  face: faces(avatar)?.[0],
  text: msg === photoMark ? '' : msg,
  isSilent: !msg,
});

export const fromMail = (mail: OpenedMail, date?: AnyDate): Message => ({ ...written(mail), isMine: false, name: mail.sendernm, date });

export const fromThread = (row: RecordOf<typeof SponsorMsgRow>, me: number): Message => ({
  ...written(row),
  isMine: row.acctid === me,
  name: row.nicknm,
  date: row.createddate,
});

/** What was just sent, shown from this phone's own files. */
export const fromAnswer = ({ text, media }: Answer, name: string): Message => {
  const [film, pictures] = [media.video(), [...media.photos()]];
  const files: Media = film ? { type: video, imageX: [film] } : pictures.length ? { type: photos, image: pictures, imageX: pictures } : {};
  return { ...files, isMine: true, name, date: Date.now(), text: text.value() };
};

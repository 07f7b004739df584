import { idOf, type Person } from '../../people/demo/cast';

const letter = (from: Person, days: number, comment: string, about = '') => ({ acctid: idOf(from), days, comment, about });

/** What people have asked the team, and what they have reported. */
export const letters = {
  inquiries: [
    letter('haneul', 6, '챌린지에 올린 영상의 소리를 나중에 바꿀 수 있나요?'),
    letter('jiho', 11, '희곡 모임 공지를 프로필 맨 위에 고정하고 싶어요.'),
    letter('yuki', 4, '振付の動画を二本つなげて投稿できますか？'),
    letter('maya', 5, 'Can I see who picked my entry after the challenge has ended?'),
    letter('ximena', 8, '¿Puedo cambiar mi nombre artístico sin perder a mis fans?'),
  ],
  reports: [
    letter('haneul', 13, '제 배틀 영상을 자기 것처럼 올렸어요.', 'a story'),
    letter('doyun', 7, '계약금을 먼저 보내라고 합니다. 사칭 같아요.', 'an account'),
    letter('jordan', 10, 'This comment is not about my song any more.', 'a comment'),
    letter('seoah', 3, '자꾸 만나자고 해요.', 'a talk'),
  ],
};

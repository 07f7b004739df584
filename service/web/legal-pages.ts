import { page } from '../hosted/mail-pages';
import type { Responder } from '../base/server';

const documents: Record<string, [title: string, text: string, language?: string]> = {
  terms: ['이용약관', '이 화면은 이 컴퓨터에서만 쓰는 데모예요. 실제 약관은 서비스 홈페이지에 있어요.', 'ko'],
  'terms-payment': ['결제 약관', '이 데모에서는 돈이 오가지 않아요. 실제 약관은 서비스 홈페이지에 있어요.', 'ko'],
  privacy: ['개인정보 처리방침', '이 데모에 입력한 내용은 이 컴퓨터를 떠나지 않아요.', 'ko'],
  'terms-en': ['Terms and conditions', 'This is a demo that runs on this computer only. The binding terms stand on the public web site.'],
  'privacy-en': ['Privacy policy', 'What you enter in this demo never leaves this computer.'],
};

/** The legal pages of the public web site. */
export const legalPages: Responder = ({ path }) => {
  const name = path.replace('/service/site/', '');
  if (!Object.hasOwn(documents, name)) return undefined;
  const [title, text, language] = documents[name];
  return page(title, `<p>${text}</p>`, language);
};

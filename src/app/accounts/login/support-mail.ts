import { AppEnvironment } from '@env';

const subject = '[젤보리아] 고객 지원 요청';
const body = [subject, '', '[유형]: 계정 및 로그인', '', '[내용]: '].join('\n');

/** A mail to the support team, which reads Korean, ready to be completed. */
export const supportMail = encodeURI(`mailto:${AppEnvironment.support_mail}?subject=${subject}&body=${body}`);

import { type HttpInterceptorFn, type HttpRequest, HttpResponse } from '@angular/common/http';
import { catchError, from, map } from 'rxjs';
import { keepAhead, type Question, takeAhead, today } from './ahead';
import { commands } from './commands';

const { send_version_check, send_get_countrycd, send_banner_list, send_check_firebase_uid, send_login } = commands;
const numbers = (...some: { cmd: number }[]) => some.map(({ cmd }) => cmd);
const ofHome = numbers(send_get_countrycd, send_banner_list);
/** They change nothing. */
const early = [...numbers(send_version_check, send_check_firebase_uid), ...ofHome];
/** Comes between them when a member starts. */
const between = numbers(send_login);

const numberOf = ({ body }: HttpRequest<unknown>) => (body as { cmd?: number } | null)?.cmd ?? 0;

const questionOf = (request: HttpRequest<unknown>): Question | undefined => {
  const { url, method, body, responseType } = request;
  if (responseType !== 'json') return undefined;
  if (method === 'GET') return { url };
  return early.includes(numberOf(request)) ? { url, command: body as Question['command'] } : undefined;
};

/** What this start has asked for, until something else came. */
let first: Question[] | undefined = [];

const note = (request: HttpRequest<unknown>, question?: Question) => {
  const cmd = numberOf(request);
  if (between.includes(cmd)) return;
  if (!question) return endAhead();
  if (cmd === send_check_firebase_uid.cmd) question = { ...question, command: { cmd, data: { masterid: '' } } };
  first?.push(ofHome.includes(cmd) ? { ...question, day: today() } : question);
};

/** The next start asks ahead for what this one has asked for until now. */
export const endAhead = () => {
  if (first) keepAhead(first);
  first = undefined;
};

/** Gives the answers that were asked for before the app was there. One that didn't come is asked for again. */
export const answeredAhead: HttpInterceptorFn = (request, next) => {
  const question = questionOf(request);
  note(request, question);
  const answer = question && takeAhead(question);
  if (!answer) return next(request);
  return from(answer).pipe(map((body) => new HttpResponse({ status: 200, body })), catchError(() => next(request)));
};

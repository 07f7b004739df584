import { type HttpInterceptorFn, type HttpRequest, HttpResponse } from '@angular/common/http';
import { catchError, from, map } from 'rxjs';
import { keepAhead, type Question, takeAhead } from './ahead';
import { commands } from './commands';

const { send_version_check, send_get_countrycd, send_banner_list } = commands;
/** They change nothing, and tell nothing about a person. */
const early = [send_version_check, send_get_countrycd, send_banner_list].map(({ cmd }) => cmd);

const questionOf = ({ url, method, body, responseType }: HttpRequest<unknown>): Question | undefined => {
  if (responseType !== 'json') return undefined;
  if (method === 'GET') return { url };
  const command = body as { cmd?: number };
  return command?.cmd && early.includes(command.cmd) ? { url, command } : undefined;
};

/** What this start has asked for, until something else came. */
let first: Question[] | undefined = [];

const remember = (question?: Question) => {
  if (!first) return;
  if (question) return void first.push(question);
  keepAhead(first);
  first = undefined;
};

/** Gives the answers that were asked for before the app was there. One that didn't come is asked for again. */
export const answeredAhead: HttpInterceptorFn = (request, next) => {
  const question = questionOf(request);
  remember(question);
  const answer = question && takeAhead(question);
  if (!answer) return next(request);
  return from(answer).pipe(map((body) => new HttpResponse({ status: 200, body })), catchError(() => next(request)));
};

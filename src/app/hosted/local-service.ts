import { timeLimit } from '@app/device/time-limit';

/** A refusal of the sign-in or of the talk documents, such as "auth/user-not-found". */
export class HostedError extends Error {
  constructor(readonly code: string) {
    super(code);
  }
}

/** Asks the local service for what isn't a command; a refusal rejects with its `code`. */
export const askService = async <T>(path: string, data: object = {}, session = ''): Promise<T> => {
  const response = await fetch(`${location.origin}/service/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${session}` },
    body: JSON.stringify(data),
    signal: timeLimit(15_000),
  });
  const answer = await response.json();
  if (!response.ok) throw new HostedError(answer.code);
  return answer;
};

/** An answer that says nothing is a lost one. */
export const answered = <T>(value: T | undefined): T => {
  if (value === undefined) throw new Error('An empty answer');
  return value;
};

/** A signal for requests that nobody answers in time. */
export const timeLimit = (milliseconds: number) => {
  const limit = new AbortController();
  setTimeout(() => limit.abort(), milliseconds);
  return limit.signal;
};

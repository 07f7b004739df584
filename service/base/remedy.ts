type Failure = { code?: string; path?: string; syscall?: string; message?: string };

/** What to do about a disk that takes nothing, for whoever has started the service. Other failures have no such answer. */
export const remedy = (failure: unknown) => {
  const { code = '', path = 'The database', syscall, message = '' } = failure as Failure;
  const [, closed] = /Unable to open .* database (.+): \d+/.exec(message) ?? [];
  if (closed) return `${closed} can't be opened as a database. Move it away, or allow yourself to read it, and start again.`;
  if (['ENOSPC', 'SQLITE_FULL'].includes(code)) return 'The disk is full. Make room on it, and try again.';
  if (['EEXIST', 'ENOTDIR'].includes(code)) return `A file stands in the way of the folder ${path}. Move it away, and start again.`;
  if (syscall === 'mkdir' || ['EACCES', 'EPERM', 'EROFS', 'SQLITE_READONLY'].includes(code)) return `${path} can't be written to. Allow yourself to, and start again.`;
  return undefined;
};

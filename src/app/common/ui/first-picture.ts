/** The address of a film, from a little after its beginning, because many begin with a black picture. */
export const fromFirstPicture = (film: string) => (film.includes('#') ? film : `${film}#t=0.1`);

/** The own profile of one kind of account. The tab shows it, and loads it when it is new, pulled down or out of date. */
export interface OwnProfile {
  load(): Promise<unknown>;
  /** Loads whom this person follows, who have changed. */
  loadStars?(): Promise<unknown>;
}

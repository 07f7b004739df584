/** What an adapter of the hosted back end offers. */
export type HostedModule = object;

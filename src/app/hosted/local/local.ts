import type { HostedAuth, HostedDocuments, HostedPresence } from '../hosted';

declare const soon: never;
export const openAuth = async (): Promise<HostedAuth> => soon;
export const openDocuments = async (): Promise<HostedDocuments> => soon;
export const openPresence = async (): Promise<HostedPresence> => soon;

import { map } from 'rxjs';
import type { HostedAuth, HostedDocuments, HostedPresence } from '../hosted';
import { LocalAuth } from './auth';
import { LocalDocuments } from './documents';
import { live } from './live';

export const openAuth = async (): Promise<HostedAuth> => new LocalAuth();
export const openDocuments = async (): Promise<HostedDocuments> => new LocalDocuments();
export const openPresence = async (): Promise<HostedPresence> => ({
  // The service knows the person by their session.
  online: (_uid, online) => live({ online }).pipe(map(({ now = Date.now() }) => now - Date.now())),
});

import { AppEnvironment } from '@env';
import { type FirebaseApp, initializeApp } from 'firebase/app';
import type { HostedAuth, HostedDocuments, HostedPresence } from '../hosted';

let app: FirebaseApp | undefined;
const project = () => (app ??= initializeApp(AppEnvironment.firebase));

export const openAuth = async (): Promise<HostedAuth> => (await import('./auth')).openAuth(project());
export const openDocuments = async (): Promise<HostedDocuments> => (await import('./documents')).openDocuments(project());
export const openPresence = async (): Promise<HostedPresence> => (await import('./presence')).openPresence(project());

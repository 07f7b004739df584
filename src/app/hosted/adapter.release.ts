export const adapter = () => import('./firebase/firebase');

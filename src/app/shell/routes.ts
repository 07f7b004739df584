import type { Routes } from '@angular/router';

export const routes: Routes = [
  { path: 'landing', loadComponent: () => import('./landing/landing').then((page) => page.LandingPage) },
  { path: '**', redirectTo: 'landing' },
];

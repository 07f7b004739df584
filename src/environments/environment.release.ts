import deployment from './deployment.json';
import { settings } from './settings';

/** The deployment's own servers and its hosted project, as `deployment.json` names them. */
export const AppEnvironment = settings({
  ...deployment,
  production: true,
  log: false,
  tester: '',
  servername: 'live',
});

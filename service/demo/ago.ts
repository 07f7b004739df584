import type { Service } from '../topic';

const day = 86_400_000;

/** The service as it was some days ago, for what the demo community did then. */
export const ago = (service: Service, days: number): Service => ({
  ...service,
  now: () => new Date(service.now().getTime() - days * day),
});

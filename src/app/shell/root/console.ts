import { inject, Injector } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { UtilHelper } from '@app/core/ui/util-helper';

const services = {
  param: async () => ParamProvider,
  openers: async () => (await import('@app/common/openers/openers')).Openers,
  utilHelper: async () => UtilHelper,
  gifts: () => import('@app/common/gifts/gifts').then((file) => file.Gifts),
};

/** In a development build the console and the journeys reach what no page offers yet. */
export const answerConsole = () => {
  const injector = inject(Injector);
  if (window.phone) window.phone.app = async (name) => injector.get<unknown>(await services[name as keyof typeof services]());
};

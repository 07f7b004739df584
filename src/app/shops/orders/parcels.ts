import { inject, signal } from '@angular/core';
import { oneAtATime } from '@app/core/api/calls';
import { ParamProvider } from '@app/core/param/param';
import type { ParcelStep } from '@app/core/ui/popup-kinds';
import { UtilHelper } from '@app/core/ui/util-helper';
import { timeLimit } from '@app/device/time-limit';
import { AppEnvironment } from '@env';
import { splitShipnum } from './carriers';

const patience = 15_000;

/** Asks the tracking service where a parcel is, and shows it to whoever is still there. */
export class Parcels {
  private readonly param = inject(ParamProvider);
  private readonly utilHelper = inject(UtilHelper);
  private readonly asking = signal(false);

  doShipNum(shipnum: string) {
    const isStillHere = this.param.stay();
    const { number, code, company } = splitShipnum(shipnum);
    return oneAtATime(this.asking, async () => {
      const answer = await track(code, number).catch((error) => void console.warn('The tracking service did not answer', error));
      const { trackingDetails } = answer ?? {};
      if (answer && isStillHere())
        void this.utilHelper.openPopup('parcel', { number, company, trackingDetails: Array.isArray(trackingDetails) ? trackingDetails : [] });
    });
  }
}

/** The address holds the key, which must reach no log. */
const track = async (t_code: string, t_invoice: string): Promise<{ trackingDetails?: ParcelStep[] }> => {
  const { parcel_url, parcel_key: t_key } = AppEnvironment;
  const query = Object.entries({ t_code, t_invoice, t_key }).map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&');
  const answer = await fetch(`${parcel_url}/api/v1/trackingInfo?${query}`, { signal: timeLimit(patience) });
  if (!answer.ok) throw new Error(`status ${answer.status}`);
  return answer.json();
};

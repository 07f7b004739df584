import { orderState } from '@app/core/order';
import type { Responder } from '../base/server';
import { seoul } from '../base/seoul';
import type { Service } from '../topic';

const hour = 3_600_000;

/** The way of every parcel: so many hours after its host has handed it over. */
const way = [
  [0, '집화처리', '새벽별 집하장'],
  [5, '간선상차', '큰곰 물류센터'],
  [11, '간선하차', '은하수 물류센터'],
  [24, '배송출발', '샛별 배송소'],
  [30, '배송완료', '샛별 배송소'],
] as const;
const wholeWay = 30;

/** Stands in for the service that tracks parcels. It knows those of the store's orders. */
export const parcels = ({ db, now }: Service): Responder => ({ method, path, query }) => {
  if (method !== 'GET' || path !== '/service/parcels/api/v1/trackingInfo') return undefined;
  const shipnum = `${query.get('t_invoice')}/${query.get('t_code')}`;
  const order = db.get<{ orderstate: number; updateddate: string }>`
    select orderstate, updateddate from shoporder where shipnum = ${shipnum} order by buyidx desc`;
  if (!order) return { json: { status: false, msg: '유효하지 않은 운송장번호입니다.', code: '104' } };
  const changed = Date.parse(`${order.updateddate.replace(' ', 'T')}+09:00`);
  const left = order.orderstate === orderState.ready ? changed : changed - wholeWay * hour;
  const trackingDetails = way
    .map(([hours, kind, where]) => ({ kind, where, time: left + hours * hour }))
    .filter(({ time }) => time <= now().getTime())
    .map(({ time, ...step }) => ({ ...step, timeString: seoul(new Date(time)) }));
  return { json: { completeYN: trackingDetails.length === way.length ? 'Y' : 'N', trackingDetails } };
};

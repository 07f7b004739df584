import { Injectable } from '@angular/core';
import type { Host, HostRow } from '@app/core/company';
import { AppAssets } from '@app/core/static/app-assets';
import { LiveRecords } from '../records/live-records';
import { preparedCompany } from '../records/people';

/** Hosts whose profiles are open, with the names of their services: `hosts.take(row)` answers the live record that all pages share. */
@Injectable({ providedIn: 'root' })
export class Hosts extends LiveRecords<HostRow, Host> {
  override readonly key = ({ acctid }: Host) => Number(acctid);
  protected override readonly prepared = (row: HostRow): Host => {
    const host = preparedCompany(row);
    return host.genres ? { ...host, genrenms: services(host.genres) } : host;
  };
}

const services = (genres: readonly number[]) =>
  genres.flatMap((idx) => AppAssets.host_category_list.find((one) => one.idx === idx)?.title ?? []);

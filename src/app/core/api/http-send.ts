import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AppEnvironment } from '@env';
import { firstValueFrom } from 'rxjs';
import type { Command } from './command';
import { type Commands, commands } from './commands';

/** One method a command: `send_post_like_list(idx, acctid)` completes with the reply's `data`. */
type CommandMethods = {
  [K in keyof Commands]: Commands[K] extends Command<infer P, infer T> ? (...values: P) => Promise<T> : never;
};

/** The app's only road to the back end. */
@Injectable({ providedIn: 'root' })
export class HttpSendProvider {
  url = '';
  private readonly http = inject(HttpClient);

  constructor() {
    for (const [name, command] of Object.entries(commands)) {
      const method = (...values: never) => this.send({ cmd: command.cmd, data: command.data(values) });
      Object.assign(this, { [name]: method });
    }
  }

  async init() {
    const { cdn_url, servername, version } = AppEnvironment;
    const file = `${cdn_url}/version/${servername}/${version}/android/env.json`;
    const { http_url } = await firstValueFrom(this.http.get<{ http_url: string }>(file));
    this.url = http_url;
  }

  async send(envelope: { cmd: number; data: Record<string, unknown> }): Promise<unknown> {
    const { status, data } = await firstValueFrom(this.http.post<{ status: number; data: unknown }>(this.url, envelope));
    if (status !== 200) throw new Error(`status ${status}`);
    return data;
  }
}

export interface HttpSendProvider extends CommandMethods {}

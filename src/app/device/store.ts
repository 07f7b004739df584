import { Injectable } from '@angular/core';

/** The settings that survive a restart. Lists and records come back as they were stored; an absent value is `null`. */
@Injectable({ providedIn: 'root' })
export class Store {
  /** Opens the store; the other operations wait for it by themselves. */
  async open(): Promise<void> {
    return undefined;
  }

  async get<T>(key: string): Promise<T | null> {
    const text = localStorage.getItem(key);
    return text === null ? null : (JSON.parse(text) as T);
  }

  /** Storing nothing removes the key. */
  async set(key: string, value: unknown): Promise<void> {
    if (value === undefined || value === null) return this.remove(key);
    localStorage.setItem(key, JSON.stringify(value));
  }

  async remove(key: string): Promise<void> {
    localStorage.removeItem(key);
  }
}

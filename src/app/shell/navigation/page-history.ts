import { inject, Injectable } from '@angular/core';
import { EventType, Router } from '@angular/router';
import { goBackTo } from '@app/device/browser-back';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom } from 'rxjs';

/** A step to where the app is already is skipped. Whoever waits for it would wait for ever, and the phone's back button with them. */
const ends = [EventType.NavigationEnd, EventType.NavigationSkipped, EventType.NavigationCancel, EventType.NavigationError];

/**
 * Whoever closes a page goes back in a browser's history too. Ionic by itself would add to it, and the browser's back
 * button then brought the closed page again.
 */
@Injectable()
export class PageHistory extends NavController {
  private readonly here = inject(Router);
  private readonly arrivals = this.here.events.pipe(filter(({ type }) => ends.includes(type)));

  /** A page that stands alone, as one may that a browser's forward button has brought again, closes to home. */
  override async pop() {
    if (await super.pop()) return true;
    return !this.here.url.startsWith('/tab/') && this.navigateRoot('/tab/home', { replaceUrl: true });
  }

  override async navigateBack(...[url, options = {}]: Parameters<NavController['navigateBack']>) {
    if (!goBackTo(String(url))) return super.navigateBack(url, options);
    this.setDirection('back', options.animated, options.animationDirection, options.animation);
    const { type } = await firstValueFrom(this.arrivals);
    return type === EventType.NavigationEnd;
  }
}

import { Directive, input, signal } from '@angular/core';

/** Pops up once when a tap on it has turned it on: `<button [appPops]="liked()">`. How it moves stands in `theme/touch.scss`. */
@Directive({
  selector: '[appPops]',
  host: { '[class.pops]': 'appPops() && tapped()', '(click)': 'tapped.set(!appPops())', '(animationend)': 'tapped.set(false)' },
})
export class Pops {
  readonly appPops = input.required<boolean>();
  protected readonly tapped = signal(false);
}

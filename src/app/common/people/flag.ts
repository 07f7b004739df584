import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ParamProvider } from '@app/core/param/param';
import { nationalities } from '../forms/countries';

/** The flag of the country that someone comes from, if they say so, and with `named` its name: `<app-flag [of]="user().country" />`. */
@Component({
  selector: 'app-flag',
  template: `
    @if (country(); as country) {
      <img [alt]="named() ? '' : country.name" [title]="country.name" [src]="country.picture" />
      @if (named()) {
        {{ country.name }}
      }
    }
  `,
  styles: `
    img {
      width: 1.2em;
      vertical-align: -0.1em;
      border-radius: 2px;
      box-shadow: 0 0 0 1px var(--z-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Flag {
  readonly of = input<string>();
  readonly named = input(false);
  private readonly locale_ui = inject(ParamProvider).locale_ui;
  protected readonly country = computed(() => {
    const code = this.of();
    return code && code !== 'na' ? nationalities(this.locale_ui()).find(({ value }) => value === code) : undefined;
  });
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

const lines = {
  again: 'M320 146s24-12-64-12a160 160 0 1 0 160 160M256 58l80 80-80 80',
  back: 'M328 112 184 256l144 144',
  onward: 'm184 112 144 144-144 144',
};

/** A line as high as the text beside it, for what must show without a network or on the first page: it needs no other file. */
@Component({
  selector: 'app-line-icon',
  template: '<svg viewBox="0 0 512 512" aria-hidden="true"><path [attr.d]="line()" /></svg>',
  styles: `
    :host {
      display: inline-flex;
    }

    svg {
      width: 1em;
      height: 1em;
      fill: none;
      stroke: currentcolor;
      stroke-linecap: round;
      stroke-linejoin: round;
      stroke-width: 40px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineIcon {
  readonly name = input.required<keyof typeof lines>();
  protected readonly line = computed(() => lines[this.name()]);
}

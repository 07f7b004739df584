import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@app/core/language/translate-pipe';
import { ParamProvider } from '@app/core/param/param';
import { AppAssets } from '@app/core/static/app-assets';
import { RoundTabs } from '../about/round-tabs';
import { SurvivalCourse } from './course';

/** What each round of a survival challenge asks for, and how many go on after it. */
@Component({
  selector: 'app-missions',
  imports: [RoundTabs, TranslatePipe],
  template: `
    @if (rounds().length) {
      <app-round-tabs [rounds]="rounds()" [current]="course.round()" [(chosen)]="round_toggle" />
    }
    @if (shown(); as round) {
      <h2>
        <img alt="" width="20" height="20" [src]="runs() ? ass.now : ass.off" />
        {{ 'Round_Mission_N' | translate: { n: round_toggle() } }}
      </h2>
      <p>{{ param.inLanguage(round.mission, round.mission_en) }}</p>
      @if (next()) {
        <small>({{ 'Tour_Top' | translate }} {{ next() }}{{ 'Tour_Next_Round' | translate }})</small>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--z-space-2);
    }

    h2 {
      display: flex;
      gap: var(--z-space-2);
      align-items: center;
      margin: var(--z-space-3) 0 0;
      font-size: var(--z-type-l);
    }

    p {
      margin: 0;
      white-space: pre-line;
    }

    small {
      font-size: var(--z-type-s);
      color: var(--z-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Missions {
  protected readonly course = inject(SurvivalCourse);
  protected readonly param = inject(ParamProvider);
  protected readonly ass = AppAssets;

  private readonly all = computed(() => this.course.challenge().alltournament ?? []);
  protected readonly rounds = computed(() => this.all().map((_, k) => k + 1));
  protected readonly round_toggle = linkedSignal(() => this.course.round());
  protected readonly runs = computed(() => this.round_toggle() === this.course.round());
  protected readonly shown = computed(() =>
    this.runs() ? this.course.challenge().tournament : this.all()[this.round_toggle() - 1],
  );
  /** As many go on as the next round has places. */
  protected readonly next = computed(() =>
    this.runs() ? this.course.challenge().tournament?.nextmaxusr : this.all()[this.round_toggle()]?.maxusr,
  );
}

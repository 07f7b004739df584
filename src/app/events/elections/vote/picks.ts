import { computed, signal } from '@angular/core';
import type { TextKey } from '@app/core/language/text-key';
import type { Star } from './candidates';

const slots = 7;
const seven = Array.from({ length: slots }, (_, place) => place);

/** The board of seven slots on which a vote is put together. Its order is that of the slots, not of the taps. */
export class Picks {
  readonly board = signal<readonly (Star | undefined)[]>(seven.map(() => undefined));
  private readonly picked = computed(() => this.board().filter((star) => !!star));
  readonly pick_cnt = computed(() => this.picked().length);
  /** The vote as it is sent: "12,7". */
  readonly pick_idx = computed(() => this.picked().map(({ idx }) => idx).join());
  readonly pick_txt_ko = computed(() => this.picked().map(({ name }) => name).join(', '));
  readonly pick_txt_en = computed(() => this.picked().map(({ name, name_en }) => name_en || name).join(', '));
  readonly complete = computed(() => this.joinnum > 0 && this.pick_cnt() === this.joinnum);

  /** `joinnum`: how many of them one vote holds. */
  constructor(readonly candidate_list: readonly Star[], readonly joinnum: number) {}

  has(star: Star) {
    return this.board().includes(star);
  }

  /** Puts somebody on the board or takes them off. Answers why not, if nothing changes. */
  pickCandidate(star: Star): TextKey | undefined {
    if (star.aliveflg !== 1) return 'election_pick_fail';
    if (this.has(star)) return this.put(this.board().indexOf(star), undefined);
    const free = this.nextFree();
    if (this.pick_cnt() >= this.joinnum || free === undefined) return 'election_pick_done';
    return this.put(free, star);
  }

  /** Shows a vote as it counts. The one that was just put together stays as it is. */
  show(vote_cast: string) {
    if (vote_cast === this.pick_idx()) return;
    const cast = vote_cast.split(',').map(Number);
    this.board.set(seven.map((place) => this.candidate_list.find(({ idx }) => Number(idx) === cast[place])));
  }

  /** The search begins behind as many slots as are taken, and comes round to those that were emptied. */
  private nextFree() {
    return seven.map((place) => (this.pick_cnt() + place) % slots).find((place) => !this.board()[place]);
  }

  private put(place: number, star: Star | undefined) {
    this.board.update((board) => board.map((one, k) => (k === place ? star : one)));
    return undefined;
  }
}

/** Rows of a list, from the first to before the last. */
export type Range = { from: number; to: number };

/**
 * How high the lines of a list are, each with the gap that follows. A line is one row, or several side by side. One that
 * was never seen counts as high as the first that was.
 */
export class Lines {
  private heights = new Map<unknown, number>();
  private usual = 0;
  private columns = 1;

  constructor(private readonly keys: () => readonly unknown[]) {}

  /** Forgets all heights, because the list has got another width. */
  restart(columns: number) {
    this.heights = new Map();
    this.usual = 0;
    this.columns = columns;
  }

  /** Notes how far the tops of lines are from one another, beginning with the line of a row. */
  note(first: number, tops: readonly number[]) {
    const keys = this.keys();
    tops.slice(1).forEach((top, k) => this.heights.set(keys[first + k * this.columns], top - tops[k]));
    this.usual ||= tops[1] - tops[0];
  }

  /** The height of all lines of a range. */
  height({ from, to }: Range) {
    let sum = 0;
    for (let row = from; row < to; row += this.columns) sum += this.of(row);
    return sum;
  }

  /** The rows between two heights, at least one line, when it is known at what height one of the lines begins. */
  between(top: number, bottom: number, { row: from, at }: { row: number; at: number }): Range {
    const { columns } = this;
    const end = this.keys().length;
    while (from > 0 && at > top) at -= this.of((from -= columns));
    while (from + columns < end && at + this.of(from) <= top) {
      at += this.of(from);
      from += columns;
    }
    let to = from;
    do {
      at += this.of(to);
      to += columns;
    } while (to < end && at < bottom);
    return { from, to: Math.min(to, end) };
  }

  private of(row: number) {
    return this.heights.get(this.keys()[row]) ?? this.usual;
  }
}

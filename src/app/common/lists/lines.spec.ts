import { Lines } from './lines';

const linesOf = (count: number, columns = 1) => {
  const lines = new Lines(() => Array.from({ length: count }, (_, row) => row));
  lines.restart(columns);
  return lines;
};

describe('the lines of a list', () => {
  it('knows which rows are near the screen, as far as they have been seen', () => {
    const lines = linesOf(100);
    lines.note(0, [0, 100, 300, 400]);
    expect(lines.height({ from: 0, to: 100 })).toBe(10_100);
    const cases: [top: number, bottom: number, row: number, at: number, from: number, to: number][] = [
      [0, 300, 0, 0, 0, 2],
      [0, 301, 0, 0, 0, 3],
      // The list has moved up, and back.
      [0, 300, 0, -300, 2, 5],
      [0, 300, 50, 100, 49, 52],
      // All of it is below the screen, or above it.
      [0, 300, 0, 5000, 0, 1],
      [0, 300, 0, -50_000, 99, 100],
    ];
    for (const [top, bottom, row, at, from, to] of cases) expect(lines.between(top, bottom, { row, at })).toEqual({ from, to });
  });

  it('has whole lines where rows stand side by side', () => {
    const lines = linesOf(11, 3);
    lines.note(0, [0, 120, 240]);
    expect(lines.height({ from: 0, to: 11 })).toBe(480);
    expect(lines.between(0, 200, { row: 0, at: -130 })).toEqual({ from: 3, to: 9 });
    expect(lines.between(0, 900, { row: 3, at: 0 })).toEqual({ from: 3, to: 11 });
  });
});

import { signal } from '@angular/core';
import { Findings } from './findings';

type Reply = { text: string; page: number; answer: (rows: string[]) => void; fail: () => void };

const fullPage = (text: string) => Array.from({ length: 15 }, (_, k) => `${text} ${k}`);

describe('findings', () => {
  const asked: Reply[] = [];
  const text = signal('');
  const findings = new Findings<string>({
    text,
    find: (searched, page) =>
      new Promise((answer, refuse) => asked.push({ text: searched, page, answer, fail: () => refuse(new Error()) })),
    key: (row) => row,
  });
  const request = async (n: number) => {
    await vi.waitFor(() => expect(asked).toHaveLength(n));
    return asked[n - 1];
  };

  it('belong to the latest search, and stay when a newer one fails', async () => {
    text.set('first');
    const first = findings.search();
    const late = await request(1);
    text.set('second');
    late.answer(fullPage('first'));
    await first;
    expect(findings.rows()).toEqual([]);

    const second = findings.search();
    (await request(2)).answer(fullPage('second'));
    await second;
    expect([findings.rows().length, findings.outdated()]).toEqual([15, false]);

    text.set('third');
    const third = findings.search();
    (await request(3)).fail();
    await expect(third).rejects.toThrow();
    expect([findings.rows().length, findings.outdated()]).toEqual([15, true]);

    const more = findings.more();
    const next = await request(4);
    expect([next.text, next.page]).toEqual(['second', 15]);
    next.answer(['second last']);
    await more;
    expect([findings.rows().length, findings.state()]).toEqual([16, 'ended']);
  });
});

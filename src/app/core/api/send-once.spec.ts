import { CallFailure } from './calls';
import { SendOnce } from './send-once';

const lost = new CallFailure('transport');

it('asks whether an unanswered send was done before it goes out again', async () => {
  vi.useFakeTimers();
  const gifts = new SendOnce();
  const command = vi.fn<() => Promise<string>>();
  const wasDone = vi.fn<() => Promise<string | undefined>>();
  const send = (name = 'to Bo') => gifts.send(name, command, wasDone).catch((failure) => failure);
  const calls = () => [command.mock.calls.length, wasDone.mock.calls.length];

  // Refused ones are over; after a lost one, nothing is sent before the answer is known.
  command.mockRejectedValueOnce(new CallFailure('refused')).mockRejectedValueOnce(lost);
  await send();
  await send();
  wasDone.mockRejectedValueOnce(lost);
  expect([await send(), calls()]).toEqual([lost, [2, 1]]);
  wasDone.mockResolvedValueOnce('done before');
  expect([await send(), calls()]).toEqual(['done before', [2, 2]]);

  // It wasn't done, was something else, or is long ago.
  command.mockRejectedValueOnce(lost).mockResolvedValueOnce('to Ann').mockResolvedValueOnce('done now');
  await send();
  expect(await send('to Ann')).toBe('to Ann');
  expect([await send(), calls()]).toEqual(['done now', [5, 3]]);
  command.mockRejectedValueOnce(lost).mockResolvedValueOnce('another');
  await send();
  vi.advanceTimersByTime(3_600_000);
  expect([await send(), calls()]).toEqual(['another', [7, 3]]);
  vi.useRealTimers();
});

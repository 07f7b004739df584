/**
 * Builds a mono 16-bit tune one sample at a time behind a hand-written 44-byte WAV header. `music`
 * asks `sound` for the level at each moment, and `sound` derives chord and note from the time
 * alone, so no state passes between samples.
 */
const rate = 22050;
const beat = 0.26;
/* Four chords, as steps above A2, each played as a rising figure over a soft ground. */
const chords = [
  [0, 12, 19, 24, 28, 31],
  [-4, 8, 15, 20, 24, 27],
  [3, 15, 19, 22, 27, 31],
  [-2, 10, 14, 22, 26, 29],
].map((steps) => steps.map((step) => 110 * 2 ** (step / 12)));
const figure = [1, 2, 3, 4, 5, 4, 3, 2];

const pluck = (pitch, t) =>
  Math.sin(2 * Math.PI * pitch * t + 1.4 * Math.exp(-9 * t) * Math.sin(4 * Math.PI * pitch * t)) * Math.exp(-5 * t);

const sound = (t) => {
  const chord = chords[Math.floor(t / (beat * 8)) % chords.length];
  const within = t % (beat * 8);
  const note = Math.floor(within / beat);
  const ground =
    chord.slice(0, 3).reduce((sum, pitch) => sum + Math.sin(2 * Math.PI * pitch * t), 0) *
    0.07 *
    Math.min(1, within * 3);
  // The last note rings on under the new one, except at a chord's start, where `note` is 0.
  const before = note ? pluck(chord[figure[note - 1]], within - (note - 1) * beat) : 0;
  return ground + 0.26 * pluck(chord[figure[note]], within - note * beat) + 0.2 * before;
};

/** A short tune as a WAV file, fading in and out. */
export const music = (seconds) => {
  const samples = Math.floor(seconds * rate);
  const wav = Buffer.alloc(44 + samples * 2);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(36 + samples * 2, 4);
  wav.write('WAVEfmt ', 8);
  // Two entries pack a pair of 16-bit fields, low half first: 0x10001 is format 1 with 1 channel,
  // 0x100002 is 2 bytes per frame with 16 bits per sample.
  [16, 0x10001, rate, rate * 2, 0x100002].forEach((value, i) => wav.writeUInt32LE(value, 16 + i * 4));
  wav.write('data', 36);
  wav.writeUInt32LE(samples * 2, 40);
  for (let i = 0; i < samples; i++) {
    const t = i / rate;
    const volume = Math.min(1, t * 3, (seconds - t) / 1.2);
    wav.writeInt16LE(Math.round(sound(t) * volume * 26000), 44 + i * 2);
  }
  return wav;
};

let speaker: AudioContext | undefined;

/** The short click of a key. */
export async function click() {
  window.phone?.asked.push('click');
  speaker ??= new AudioContext();
  const now = speaker.currentTime;
  const tone = new OscillatorNode(speaker, { type: 'triangle', frequency: 1800 });
  const volume = new GainNode(speaker, { gain: 0.08 });
  volume.gain.exponentialRampToValueAtTime(0.0001, now + 0.02);
  tone.connect(volume).connect(speaker.destination);
  tone.start(now);
  tone.stop(now + 0.02);
}

/** Levels are in decibels below the loudest. Up to this one there is only the room to be heard. */
const METERING_NOISE_GATE_DB = -40;
const WAVE_RMS_GAMMA = 1.35;
const WAVE_PEAK_GAMMA = 0.55;
const WAVE_PEAK_BLEND = 0.28;
const WAVE_PEAK_START = 0.58;

export const clamp01 = (value: number): number => Math.min(1, Math.max(0, value));

/** From 0 to 1. Quiet sounds are held down, and loud ones lifted a little. */
export function normalizeMeteringToAmp(level: number | undefined): number {
  if (typeof level !== 'number' || Number.isNaN(level)) return 0;
  const loudness = clamp01(1 - level / METERING_NOISE_GATE_DB);
  const base = loudness ** WAVE_RMS_GAMMA;
  const weight = clamp01((loudness - WAVE_PEAK_START) / (1 - WAVE_PEAK_START));
  return base + (loudness ** WAVE_PEAK_GAMMA - base) * weight * WAVE_PEAK_BLEND;
}

/** Amplitudes of `count` bars, of which so many, anywhere, are lit. */
function sparkle(count: number, lit: number, amplitude: () => number): number[] {
  const amplitudes = Array<number>(count).fill(0);
  const dark = [...amplitudes.keys()];
  for (let left = Math.min(lit, count); left > 0; left -= 1) {
    const [bar] = dark.splice(Math.floor(Math.random() * dark.length), 1);
    amplitudes[bar!] = clamp01(amplitude());
  }
  return amplitudes;
}

/** The louder the voice, the more bars jump, and the higher. */
export const voiceFrame = (count: number, amplitude: number): number[] =>
  sparkle(
    count,
    Math.round(3 + amplitude * Math.max(4, count * 0.18)),
    () => amplitude * (0.72 + Math.random() * 0.42),
  );

/** Shows that the microphone is open, until a voice is heard. */
export function waitingFrame(count: number, seconds: number): number[] {
  const level = 0.45 + 0.15 * (Math.sin(3.5 * seconds) + 1) + 0.075 * (Math.sin(7.1 * seconds + 0.8) + 1);
  return sparkle(count, Math.max(3, Math.round(count * 0.3)), () => level * (0.7 + Math.random() * 0.5));
}

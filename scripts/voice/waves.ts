// Finds the single waves of a voice: from one opening of the vocal folds to the next.

/** Of the lowest partial, next to its strongest moment. */
const WEAKEST_VOICE = 0.04;
/** Waves of noise come at any moment, those of the voice one after another. */
const LATEST_WAVE = 0.1;

/** The sound between two samples. */
export function sampleAt(samples: Float32Array, position: number): number {
  const before = Math.floor(position);
  let sum = 0;
  for (let i = before - 7; i <= before + 8; i++) {
    const angle = Math.PI * (position - i);
    const weight = angle === 0 ? 1 : (Math.sin(angle) / angle) * (0.5 + 0.5 * Math.cos(angle / 8));
    sum += weight * (samples[i] ?? 0);
  }
  return sum;
}

/** How strong the lowest partial of the voice is, and how many samples the middle of its wave lies behind. */
function voiceAt(samples: Float32Array, at: number, wave: number): { strength: number; behind: number } {
  const reach = Math.round(1.5 * wave);
  const centre = Math.round(at);
  let real = 0;
  let imaginary = 0;
  for (let i = centre - reach; i <= centre + reach; i++) {
    const weight = 0.5 + 0.5 * Math.cos((Math.PI * (i - centre)) / reach);
    const angle = (2 * Math.PI * (i - at)) / wave;
    real += weight * (samples[i] ?? 0) * Math.cos(angle);
    imaginary -= weight * (samples[i] ?? 0) * Math.sin(angle);
  }
  // The synthesizer lets all partials fall through zero together: there the wave has its strength.
  const turns = (Math.atan2(imaginary, real) - Math.PI / 2) / (2 * Math.PI);
  return { strength: Math.hypot(real, imaginary), behind: (turns - Math.round(turns)) * wave };
}

/** The middles of the voice's waves. */
export function findWaves(samples: Float32Array, wave: number): number[] {
  let best = { at: 0, strength: 0 };
  for (let at = wave; at < samples.length - wave; at += wave) {
    const { strength, behind } = voiceAt(samples, at, wave);
    if (strength > best.strength) best = { at: at - behind, strength };
  }
  /** Null where the voice ends. */
  const neighbour = (at: number): number | null => {
    const { strength, behind } = voiceAt(samples, at, wave);
    const isVoice = strength > best.strength * WEAKEST_VOICE && Math.abs(behind) < wave * LATEST_WAVE;
    return isVoice ? at - behind : null;
  };
  const middles = [best.at];
  for (let at = neighbour(best.at - wave); at !== null; at = neighbour(at - wave)) middles.unshift(at);
  for (let at = neighbour(best.at + wave); at !== null; at = neighbour(at + wave)) middles.push(at);
  return middles;
}

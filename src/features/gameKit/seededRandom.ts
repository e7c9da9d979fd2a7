/**
 * The server plays every run again with the same seed, so both sides must draw the same numbers in the same order:
 * mulberry32, whose state grows by the same step with each draw.
 */
const STEP = 0x6d2b79f5;

/** From 0 up to, but not including, 1. */
export type Random = () => number;

export function createRng(seed: number): Random {
  let state = seed | 0;
  return () => {
    state = (state + STEP) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export interface RandomPosition {
  seed: number;
  /** How many numbers of the stream were drawn so far. */
  rngDraws: number;
}

/** The stream from where a state left it. `consumed()` is the state's next `rngDraws`. */
export function rngFrom({ seed, rngDraws }: RandomPosition): { random: Random; consumed: () => number } {
  const draw = createRng((seed | 0) + Math.imul(rngDraws, STEP));
  let count = rngDraws;
  return {
    random: () => {
      count++;
      return draw();
    },
    consumed: () => count,
  };
}

/** A shuffled copy. Takes one draw fewer than there are items. */
export function shuffleArray<Item>(items: readonly Item[], random: Random = Math.random): Item[] {
  const shuffled = [...items];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other], shuffled[last]];
  }
  return shuffled;
}

/**
 * How Tiko, the tutor, holds head, eyes and beak over time. Times are seconds, angles degrees clockwise. The functions
 * run on the animation thread too: pure, and each defined before its first use there.
 */

export interface TikoPose {
  /** Offsets of the lid bars, positive moves down; from 79 on the eye's white is gone. */
  lidL: number;
  lidR: number;
  /** Eye openness, 0 to 1. */
  open: number;
  /** How far the middle of the lid bars sags. */
  bend: number;
  /** Beak opening, 0 to 1. */
  beak: number;
  /** Turns the whole head. */
  tilt: number;
  /** Moves the face down; the head's disc stays. */
  nod: number;
}

export type TikoState = 'idle' | 'listening' | 'thinking' | 'speaking' | 'done' | 'sleepy';
export type TikoAccessory = 'none' | 'headphones' | 'mug';

export interface TikoAccessoryLayer {
  name: TikoAccessory;
  /** Opacity, 0 to 1. */
  a: number;
}

const NEUTRAL: TikoPose = { lidL: 0, lidR: 0, open: 1, bend: 0, beak: 0, tilt: 0, nod: 0 };

/** The pose that each state holds when nothing may move. */
export const TIKO_STATES: Readonly<Record<TikoState, Readonly<TikoPose>>> = {
  idle: NEUTRAL,
  listening: { ...NEUTRAL, lidL: -14, lidR: -14, tilt: 8 },
  thinking: { ...NEUTRAL, lidL: 38 },
  speaking: { ...NEUTRAL, beak: 1 },
  done: { ...NEUTRAL, lidL: 34, lidR: 34, open: 0, bend: 26 },
  sleepy: { ...NEUTRAL, lidL: 52, lidR: 52, nod: 60 },
};

export const TIKO_STATE_LIST = Object.keys(TIKO_STATES) as TikoState[];

/** Length of the cross-fade between two states or accessories. */
export const TIKO_TRANSITION_SECONDS = 0.42;

/** Whether the state keeps moving once its cross-fade has ended. */
export function tikoHasRhythm(state: TikoState): boolean {
  'worklet';
  return state !== 'done';
}

/** `seed` shifts the blinks, so that several mascots on one screen don't blink together. */
export function tikoPoseAt(state: TikoState, t: number, still: boolean, seed = 0): TikoPose {
  'worklet';
  const pose = { ...TIKO_STATES[state] };
  if (still) return pose;
  const turn = 2 * Math.PI;
  switch (state) {
    case 'idle':
    case 'listening': {
      const phase = ((t + seed) % 5) / 5;
      if (phase > 0.94) pose.open = 1 - Math.sin((Math.PI * (phase - 0.94)) / 0.06);
      break;
    }
    case 'thinking': {
      const sway = 19 * Math.tanh(2.2 * Math.sin((turn * t) / 7));
      pose.lidL = 19 + sway;
      pose.lidR = 19 - sway;
      break;
    }
    case 'speaking': {
      const swell = 0.65 + 0.35 * Math.sin((turn * t) / 1.7);
      pose.beak = Math.max(0, Math.abs(Math.sin((Math.PI * t) / 0.32)) * swell);
      break;
    }
    case 'sleepy':
      pose.nod = 30 + 30 * Math.sin((turn * t) / 6);
      break;
    case 'done':
      break;
  }
  return pose;
}

export function tikoEase(k: number): number {
  'worklet';
  return k < 0.5 ? 4 * k ** 3 : 1 - (2 - 2 * k) ** 3 / 2;
}

export function mixTikoPose(a: TikoPose, b: TikoPose, k: number): TikoPose {
  'worklet';
  return {
    lidL: a.lidL + (b.lidL - a.lidL) * k,
    lidR: a.lidR + (b.lidR - a.lidR) * k,
    open: a.open + (b.open - a.open) * k,
    bend: a.bend + (b.bend - a.bend) * k,
    beak: a.beak + (b.beak - a.beak) * k,
    tilt: a.tilt + (b.tilt - a.tilt) * k,
    nod: a.nod + (b.nod - a.nod) * k,
  };
}

/** A cross-fade: from what was on screen at `t0` to a state and an accessory. */
export interface TikoTransition {
  /** null: show the new state at once. */
  from: TikoPose | null;
  fromAccessories: TikoAccessoryLayer[] | null;
  t0: number;
  state: TikoState;
  accessory: TikoAccessory;
}

export function tikoTransitionFrame(frame: TikoTransition & { now: number; still: boolean; seed: number }): {
  pose: TikoPose;
  accessories: TikoAccessoryLayer[];
} {
  'worklet';
  const { from, fromAccessories, t0, state, accessory, now, still, seed } = frame;
  const target = tikoPoseAt(state, now, still, seed);
  const elapsed = now - t0;
  if (still || from === null || elapsed >= TIKO_TRANSITION_SECONDS) {
    return { pose: target, accessories: [{ name: accessory, a: 1 }] };
  }
  const e = tikoEase(elapsed / TIKO_TRANSITION_SECONDS);
  const pose = mixTikoPose(from, target, e);
  if (fromAccessories === null) return { pose, accessories: [{ name: accessory, a: 1 }] };

  const accessories = fromAccessories.map(({ name, a }) => ({
    name,
    a: name === accessory ? a + (1 - a) * e : a * (1 - e),
  }));
  if (!accessories.some((layer) => layer.name === accessory)) accessories.push({ name: accessory, a: e });
  return { pose, accessories };
}

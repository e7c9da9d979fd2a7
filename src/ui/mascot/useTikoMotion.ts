import { useEffect, useState, useSyncExternalStore } from 'react';
import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { getAppState, subscribeAppState } from '@/platform/appState/appState';
import { useReducedMotion } from '@/platform/reducedMotion/reducedMotion';

import { useScreenFocused } from '../layout/screenFocus';
import {
  TIKO_TRANSITION_SECONDS,
  type TikoAccessory,
  tikoHasRhythm,
  type TikoState,
  type TikoTransition,
  tikoTransitionFrame,
} from './tikoPose';
import { buildTikoScene, type TikoFit, tikoSceneSlots, type TikoSlotValues } from './tikoScene';
import { useFrameLoop } from './useFrameLoop';

/** Least time between two frames handed to the drawing, whatever the display's rate. */
export const FRAME_SECONDS = 0.032;

interface Look {
  mono: boolean;
  fit: TikoFit;
}

interface Track extends TikoTransition {
  id: number;
}

export function slotValuesAt(
  track: TikoTransition,
  now: number,
  still: boolean,
  seed: number,
  { mono, fit }: Look,
): TikoSlotValues {
  'worklet';
  const frame = tikoTransitionFrame({ ...track, now, still, seed });
  return tikoSceneSlots(buildTikoScene({ ...frame, color: mono ? 'mono' : 'brand', fit, id: '' }));
}

/** A frame in which nothing visible moved causes no work in the drawing. */
export function publishSlots(values: SharedValue<TikoSlotValues>, next: TikoSlotValues) {
  'worklet';
  const shown = values.get();
  const slots = Object.keys(next) as (keyof TikoSlotValues)[];
  const same =
    slots.length === Object.keys(shown).length && slots.every((slot) => next[slot] === shown[slot]);
  if (!same) values.set(next);
}

let mascotsMounted = 0;

/** Consecutive mascots blink 1.37 s apart. */
function nextSeed(): number {
  mascotsMounted += 1;
  return (mascotsMounted * 1.37) % 5;
}

const isAppActive = () => getAppState() !== 'background';

interface TikoMotionOptions extends Look {
  state: TikoState;
  accessory: TikoAccessory;
}

/** Moves the mascot on the animation thread, and only while somebody can see it move. */
export function useTikoMotion({ state, accessory, mono, fit }: TikoMotionOptions) {
  const still = useReducedMotion();
  const appActive = useSyncExternalStore(subscribeAppState, isAppActive, isAppActive);
  const focused = useScreenFocused();
  const running = !still && appActive && focused;

  const [seed] = useState(nextSeed);
  const [firstTrack] = useState<Track>(() => ({
    id: 0,
    state,
    accessory,
    from: null,
    fromAccessories: null,
    t0: 0,
  }));
  const [initialValues] = useState(() => slotValuesAt(firstTrack, 0, still, seed, { mono, fit }));
  /** What to fade to. Each change has an id of its own. */
  const [change, setChange] = useState({ id: 0, state, accessory });
  if (state !== change.state || accessory !== change.accessory) {
    setChange({ id: change.id + 1, state, accessory });
  }
  /** The id of the last cross-fade after which nothing moves any more. */
  const [settledId, setSettledId] = useState(-1);

  const clock = useSharedValue(0);
  const tick = useSharedValue(0);
  const track = useSharedValue(firstTrack);
  const values = useSharedValue(initialValues);
  const target = useSharedValue({ id: 0, state, accessory, still, mono, fit });

  useAnimatedReaction(
    () => target.get(),
    (next) => {
      const now = clock.get();
      if (next.id !== track.get().id) {
        // Fades from what is on screen, be it half-way through another fade.
        const shown = tikoTransitionFrame({ ...track.get(), now, still: next.still, seed });
        track.set({
          id: next.id,
          state: next.state,
          accessory: next.accessory,
          from: shown.pose,
          fromAccessories: shown.accessories,
          t0: now,
        });
      }
      publishSlots(values, slotValuesAt(track.get(), now, next.still, seed, next));
    },
  );

  useEffect(() => target.set({ ...change, still, mono, fit }), [change, still, mono, fit, target]);

  useFrameLoop(running && settledId !== change.id, (seconds) => {
    'worklet';
    const now = clock.get() + seconds;
    clock.set(now);
    if (now - tick.get() < FRAME_SECONDS) return;
    tick.set(now);
    const shown = track.get();
    publishSlots(values, slotValuesAt(shown, now, false, seed, target.get()));
    if (!tikoHasRhythm(shown.state) && now - shown.t0 >= TIKO_TRANSITION_SECONDS) {
      scheduleOnRN(setSettledId, shown.id);
    }
  });

  return { values, initialValues };
}

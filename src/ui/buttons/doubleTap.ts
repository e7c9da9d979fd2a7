import type { GestureResponderEvent } from 'react-native';

const LONGEST_GAP_MS = 300;
const FARTHEST_APART = 40;

interface Tap {
  at: number;
  x: number;
  y: number;
}

let last: Tap | null = null;
let before: Tap | null = null;

interface TapEvent {
  timestamp?: number;
  pageX?: number;
  pageY?: number;
  /** In browsers, which also count the clicks at one place. */
  timeStamp?: number;
  detail?: number;
}

/** Every button tells of its taps, so that what opens under the finger knows of the first one. */
export function noteTap(event?: GestureResponderEvent): void {
  const { timestamp, timeStamp, pageX = 0, pageY = 0 } = (event?.nativeEvent ?? {}) as TapEvent;
  const at = timestamp ?? timeStamp;
  if (at === undefined || at === last?.at) return;
  before = last;
  last = { at, x: pageX, y: pageY };
}

/**
 * Whether a press is the second tap of a double tap. By then another button often stands where the first one was, and
 * nobody meant to press that.
 */
export function isSecondTap(event?: GestureResponderEvent): boolean {
  const { timestamp, timeStamp, detail = 2 } = (event?.nativeEvent ?? {}) as TapEvent;
  if ((timestamp ?? timeStamp) === undefined) return false;
  noteTap(event);
  if (!last || !before || detail < 2) return false;
  const isNear = Math.hypot(last.x - before.x, last.y - before.y) < FARTHEST_APART;
  return isNear && last.at - before.at < LONGEST_GAP_MS;
}

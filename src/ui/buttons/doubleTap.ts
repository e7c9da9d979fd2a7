import type { GestureResponderEvent } from 'react-native';

const LONGEST_GAP_MS = 300;

let lastTapAt = -Infinity;

/**
 * Whether a press is the second tap of a double tap. By then another button often stands where the first one was, and
 * nobody meant to press that.
 */
export function isSecondTap(event?: GestureResponderEvent): boolean {
  const {
    timestamp,
    timeStamp,
    detail = 2,
  } = (event?.nativeEvent ?? {}) as {
    timestamp?: number;
    /** In browsers, which also count the clicks at one place. */
    timeStamp?: number;
    detail?: number;
  };
  const at = timestamp ?? timeStamp;
  if (at === undefined) return false;
  const isSecond = detail > 1 && at - lastTapAt < LONGEST_GAP_MS;
  lastTapAt = at;
  return isSecond;
}

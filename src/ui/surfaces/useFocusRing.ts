import type { ViewStyle } from 'react-native';

interface FocusRing {
  focusProps: { onFocus?: () => void; onBlur?: () => void };
  ringStyle: ViewStyle | undefined;
}

const NO_RING: FocusRing = { focusProps: {}, ringStyle: undefined };

/** Phones draw no ring; browsers draw the one of global.css for keyboard users. */
export function useFocusRing(): FocusRing {
  return NO_RING;
}

import type { ViewStyle } from 'react-native';

interface FocusRing {
  focusProps: { onFocus?: () => void; onBlur?: () => void };
  ringStyle: ViewStyle | undefined;
}

const NO_RING: FocusRing = { focusProps: {}, ringStyle: undefined };

/** Phones draw no ring, and browsers draw their own outline for keyboard users: nothing is added to either. */
export function useFocusRing(): FocusRing {
  return NO_RING;
}

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { useFocusRing } from './useFocusRing';

interface HoverOptions {
  foreground?: string;
  radius?: number;
  disabled?: boolean;
  testID?: string;
  layerTestID?: string;
  actionsHovered?: boolean;
}

interface HoverLayer {
  /** For the pressable. */
  props: ReturnType<typeof useFocusRing>['focusProps'];
  /** Last in the pressable's style. */
  style: StyleProp<ViewStyle>;
  /** Its first child. */
  layer: ReactNode;
}

/** The app tints nothing under a pointer, so of the options only `disabled` has an effect: it drops the hand cursor. */
export function useHoverLayer({ disabled = false }: HoverOptions = {}): HoverLayer {
  const { focusProps, ringStyle } = useFocusRing();
  return { props: focusProps, style: [!disabled && { cursor: 'pointer' }, ringStyle], layer: null };
}

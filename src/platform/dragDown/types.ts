import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface DragDownAreaProps {
  /**
   * Distances count downwards, speeds in points per second. Both functions run on the animation thread where the
   * platform has one, so they have to be worklets.
   */
  onDrag: (distance: number) => void;
  /** Also comes, with zeros, when the system takes the touch away. */
  onRelease: (distance: number, speed: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** A drag begins after this way down, and never after that way up. */
export const DRAG_START_DISTANCE = 10;
export const DRAG_REFUSAL_DISTANCE = 20;

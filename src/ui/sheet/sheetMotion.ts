import type { ReactNode } from 'react';

import { standardSpring } from '../text/springs';

/** A drag of the header beyond either of these asks to close. */
export const DISMISS_DISTANCE_THRESHOLD = 100;
/** Points per second. */
export const DISMISS_VELOCITY_THRESHOLD = 800;
export const SETTLE_SPRING = { ...standardSpring.defaultSpatial, overshootClamping: true };

export interface SheetShellProps {
  visible: boolean;
  /** A tap beside the sheet, a drag of its header or the system's "back". The owner decides what follows. */
  onRequestClose: () => void;
  /** The sheet's window has gone. */
  onDismiss?: () => void;
  children?: ReactNode;
  title?: string;
  /** Shrinks a tall sheet to the room that the keyboard leaves. */
  keyboardAware?: boolean;
  testID?: string;
}

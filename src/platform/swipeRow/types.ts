import type { ReactNode } from 'react';

export interface SwipeRowProps {
  /** Lies behind the row's end until the row is swiped away from there. */
  renderAction: (close: () => void) => ReactNode;
  actionWidth: number;
  /** Has to cover the action, so it needs a background. */
  children: ReactNode;
}

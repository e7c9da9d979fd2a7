import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

/** The help button in a game's header. */
export interface HeaderAssist {
  kind: 'hint' | 'peek' | 'restart';
  /** Uses left in this game; null when it isn't known or has no limit. */
  remaining: number | null;
  disabled?: boolean;
  /** The hint menu opens beside the button. */
  anchorRef: RefObject<View | null>;
  onPress: () => void;
}

export interface GameMenuItem {
  key: string;
  label: string;
  icon: VelmarionIconName;
  /** For an entry that switches a setting. */
  toggle?: { on: boolean };
  onPress: () => void;
}

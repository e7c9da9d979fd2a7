import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard focus to move. */
export function useArrowFocus(_area: RefObject<View | null>): void {}

import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard focus to place. */
export function useFirstFocus(_area: RefObject<View | null>): void {}

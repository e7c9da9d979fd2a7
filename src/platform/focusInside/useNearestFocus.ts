import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Screen readers of phones go on by themselves when a control has gone. */
export function useNearestFocus(_area: RefObject<View | null>): void {}

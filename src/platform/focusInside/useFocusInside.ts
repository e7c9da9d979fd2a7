import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Screen readers of phones find by themselves what has opened. */
export function useFocusInside(_area: RefObject<View | null>, _enabled = true): void {}

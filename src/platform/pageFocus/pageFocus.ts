import type { RefObject } from 'react';
import type { View } from 'react-native';

import type { Pages } from './types';

/** Screen readers of phones follow the pages by themselves. */
export const followPages =
  (_pages: Pages): (() => void) =>
  () => {};

export function usePageName(_name: string | null): void {}

export function useContentFocus(_area: RefObject<View | null>, _content?: string): void {}

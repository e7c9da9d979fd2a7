import { Appearance, useColorScheme } from 'react-native';

import { knownScheme, type ColorScheme } from './types';

/** Follows the system, or on phones the app's own override while one is set. */
export function useLiveColorScheme(): ColorScheme | null {
  return knownScheme(useColorScheme());
}

export function readColorScheme(): ColorScheme | null {
  return knownScheme(Appearance.getColorScheme());
}

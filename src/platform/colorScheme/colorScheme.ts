import * as SystemUI from 'expo-system-ui';
import { Appearance, StatusBar, useColorScheme } from 'react-native';
import { Uniwind } from 'uniwind';

import { type ColorScheme, knownScheme } from './types';

export type { ColorScheme } from './types';

/** Follows the system, or the app's own override while one is set. */
export function useLiveColorScheme(): ColorScheme | null {
  return knownScheme(useColorScheme());
}

export function readColorScheme(): ColorScheme | null {
  return knownScheme(Appearance.getColorScheme());
}

/** Null goes back to the phone's own scheme. The utility classes follow, and they in turn tell the system. */
export function setColorSchemeOverride(scheme: ColorScheme | null): void {
  Uniwind.setTheme(scheme ?? 'system');
}

/** What shows behind the app's views: while turning the phone, under the keyboard, before the first frame. */
export async function setSystemBackground(color: string): Promise<void> {
  await SystemUI.setBackgroundColorAsync(color);
}

/** The app reaches below the bar, so only the bar's signs need a colour. */
export function setStatusBar(scheme: ColorScheme, _background: string): void {
  StatusBar.setBarStyle(scheme === 'dark' ? 'light-content' : 'dark-content');
}

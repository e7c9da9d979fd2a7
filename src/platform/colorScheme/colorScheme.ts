import * as SystemUI from 'expo-system-ui';
import { StatusBar } from 'react-native';
import { Uniwind } from 'uniwind';

import type { ColorScheme } from './types';

export { readColorScheme, useLiveColorScheme } from './liveScheme';
export type { ColorScheme } from './types';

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

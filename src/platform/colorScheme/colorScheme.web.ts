import { Uniwind } from 'uniwind';

import { readColorScheme } from './liveScheme';
import type { ColorScheme } from './types';

export { readColorScheme, useLiveColorScheme } from './liveScheme';
export type { ColorScheme } from './types';

/** A browser has no override, so the page itself carries it, for scroll bars and form fields too. */
export function setColorSchemeOverride(scheme: ColorScheme | null): void {
  Uniwind.setTheme(scheme ?? 'system');
  const page = document.documentElement;
  page.style.colorScheme = scheme ?? 'light dark';
  page.dataset.theme = scheme ?? readColorScheme() ?? 'light';
}

export async function setSystemBackground(color: string): Promise<void> {
  document.documentElement.style.backgroundColor = color;
}

/** Phones' browsers tint their address bar with it. */
export function setStatusBar(_scheme: ColorScheme, background: string): void {
  let tint = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (!tint) {
    tint = document.createElement('meta');
    tint.name = 'theme-color';
    document.head.append(tint);
  }
  tint.content = background;
}

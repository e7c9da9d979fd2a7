import { useSyncExternalStore } from 'react';
import { Uniwind } from 'uniwind';

import type { ColorScheme } from './types';

export type { ColorScheme } from './types';

const query = typeof window === 'undefined' ? null : window.matchMedia?.('(prefers-color-scheme: dark)');
const followers = new Set<() => void>();

// Read once, then told: Chromium drops the event when somebody reads `matches` between a change and its event, and a part
// of the page would keep the old colours.
let scheme: ColorScheme = query?.matches ? 'dark' : 'light';
query?.addEventListener?.('change', ({ matches }) => {
  scheme = matches ? 'dark' : 'light';
  followers.forEach((follower) => follower());
});

function subscribe(follower: () => void): () => void {
  followers.add(follower);
  return () => void followers.delete(follower);
}

export const readColorScheme = (): ColorScheme => scheme;

/** Follows the system. */
export const useLiveColorScheme = (): ColorScheme => useSyncExternalStore(subscribe, readColorScheme);

/** A browser has no override, so the page itself carries it, for scroll bars and form fields too. */
export function setColorSchemeOverride(chosen: ColorScheme | null): void {
  Uniwind.setTheme(chosen ?? 'system');
  const page = document.documentElement;
  page.style.colorScheme = chosen ?? 'light dark';
  page.dataset.theme = chosen ?? readColorScheme();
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

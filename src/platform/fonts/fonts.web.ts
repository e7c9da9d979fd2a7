import { Asset } from 'expo-asset';
import { useSyncExternalStore } from 'react';

import { INTERFACE_FONTS, READING_FONTS } from './fontFiles';
import type { AppFonts } from './types';

const style = document.createElement('style');

/** Declared only: the browser downloads a face when a text first needs it, and shows another one meanwhile. */
function declareFonts(): void {
  const faces = Object.entries({ ...INTERFACE_FONTS, ...READING_FONTS }).map(([name, file]) => {
    const { uri } = Asset.fromModule(file);
    return `@font-face{font-family:${JSON.stringify(name)};src:url(${JSON.stringify(uri)});font-display:swap}`;
  });
  // Of a style that it knows by its text, Chromium also knows what couldn't be downloaded.
  style.textContent = [...faces, `/* ${Date.now()} */`].join('\n');
  document.head.appendChild(style);
}

let fonts: AppFonts = { ready: false, error: null };
const listeners = new Set<() => void>();

async function loadInterfaceFonts(): Promise<void> {
  try {
    declareFonts();
    await Promise.all(Object.keys(INTERFACE_FONTS).map((name) => document.fonts.load(`16px "${name}"`)));
    fonts = { ready: true, error: null };
  } catch (error) {
    fonts = { ready: true, error: error instanceof Error ? error : new Error(String(error)) };
  }
  for (const listener of listeners) listener();
}

// At once: the first screen waits for them.
void loadInterfaceFonts();

// A face that a text needed without a connection stays missing until it is declared anew.
window.addEventListener('online', () => {
  if ([...document.fonts].some(({ status }) => status === 'error')) declareFonts();
});

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Waits for the interface's own face alone. */
export function useAppFonts(): AppFonts {
  return useSyncExternalStore(subscribe, () => fonts);
}

/** Before a text needs them: one that changes its face moves. */
export async function fetchFonts(names: string[]): Promise<void> {
  await Promise.all(names.map((name) => document.fonts.load(`16px "${name}"`)));
}

import { useFonts } from 'expo-font';

import { INTERFACE_FONTS, READING_FONTS } from './fontFiles';
import type { AppFonts } from './types';

const ALL_FONTS = { ...INTERFACE_FONTS, ...READING_FONTS };

export function useAppFonts(): AppFonts {
  const [loaded, error] = useFonts(ALL_FONTS);
  return { ready: loaded || error !== null, error };
}

/** They are here from the start. */
export async function fetchFonts(_names: string[]): Promise<void> {}

import { createContext, use, useLayoutEffect } from 'react';

import type { SettingsData, SettingsHomeData } from './types';

export const SettingsDataContext = createContext<SettingsData | null>(null);

export function useSettingsData(): SettingsData {
  const data = use(SettingsDataContext);
  if (!data) throw new Error('useSettingsData 只能在 SettingsDataProvider（app/settings/_layout）内使用');
  return data;
}

/** Has the server's part loaded with the first page that asks. Pages draw nothing for the moment before it is there. */
export function useSettingsHome(): SettingsHomeData | null {
  const { home, ensureHomeLoaded } = useSettingsData();
  useLayoutEffect(ensureHomeLoaded, [ensureHomeLoaded]);
  return home;
}

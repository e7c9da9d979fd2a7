import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { isCnRegion } from '@/platform/appRegion';
import { getPreferredLanguage } from '@/platform/deviceLocale/deviceLocale';
import { asyncStorage } from '@/platform/persistedStorage';

export type AppLocale = 'zh' | 'en';
export type ChineseScript = 'Hans' | 'Hant';
export type DisplayLocale = 'en' | 'zh' | 'zh-Hant';

interface LocaleState {
  locale: AppLocale;
  /** Only matters while the language is Chinese. */
  script: ChineseScript;
  setLocale: (locale: AppLocale) => void;
  setScript: (script: ChineseScript) => void;
}

type HydrationErrorListener = (error: unknown) => void;

const REGIONS_WRITING_TRADITIONAL = ['TW', 'HK', 'MO'];

let hydrationError: { error: unknown } | null = null;
const hydrationErrorListeners = new Set<HydrationErrorListener>();

export function getDeviceLocale(): AppLocale {
  try {
    return getPreferredLanguage()?.languageCode?.startsWith('zh') ? 'zh' : 'en';
  } catch (error) {
    console.warn('[locale-store] getDeviceLocale failed, falling back to "en":', error);
    return 'en';
  }
}

export function getDeviceScript(): ChineseScript {
  try {
    const preferred = getPreferredLanguage();
    if (!preferred) throw new Error('the device names no preferred language');
    if (preferred.languageCode !== 'zh') return 'Hans';
    if (preferred.scriptCode === 'Hant' || preferred.scriptCode === 'Hans') return preferred.scriptCode;
    return REGIONS_WRITING_TRADITIONAL.includes(preferred.regionCode ?? '') ? 'Hant' : 'Hans';
  } catch (error) {
    console.warn('[locale-store] getDeviceScript failed, falling back to "Hans":', error);
    return 'Hans';
  }
}

export function getInitialLocale(): AppLocale {
  return isCnRegion() ? 'zh' : getDeviceLocale();
}

export function getInitialScript(): ChineseScript {
  return isCnRegion() ? 'Hans' : getDeviceScript();
}

export function reportHydrationError(error: unknown): void {
  hydrationError = { error };
  for (const listener of hydrationErrorListeners) listener(error);
}

/** A listener that comes after the failure hears of it at once. */
export function subscribeLocaleHydrationError(listener: HydrationErrorListener): () => void {
  hydrationErrorListeners.add(listener);
  if (hydrationError) listener(hydrationError.error);
  return () => {
    hydrationErrorListeners.delete(listener);
  };
}

/** A language asked for by the page's address: this app's addresses name none. */
export function consumeUrlLocale(): AppLocale | null {
  return null;
}

export const useLocaleStore = create<LocaleState>()(
  persist(
    (set) => ({
      locale: getInitialLocale(),
      script: getInitialScript(),
      setLocale: (locale) => set({ locale }),
      setScript: (script) => set({ script }),
    }),
    {
      name: 'locale-store',
      version: 0,
      storage: asyncStorage,
      partialize: ({ locale, script }) => ({ locale, script }),
      onRehydrateStorage: () => (state, error) => {
        if (error) {
          reportHydrationError(error);
          return;
        }
        const requested = consumeUrlLocale();
        if (requested) state?.setLocale(requested);
      },
    },
  ),
);

export function toDisplayLocale(locale: AppLocale, script: ChineseScript): DisplayLocale {
  if (locale === 'en') return 'en';
  return script === 'Hant' ? 'zh-Hant' : 'zh';
}

/** For code outside components; components call useDisplayLocale. */
export function getDisplayLocale(): DisplayLocale {
  const { locale, script } = useLocaleStore.getState();
  return toDisplayLocale(locale, script);
}

export function useDisplayLocale(): DisplayLocale {
  return useLocaleStore(({ locale, script }) => toDisplayLocale(locale, script));
}

/** The language that requests carry. */
export function getLocale(): AppLocale {
  try {
    return useLocaleStore.getState().locale ?? getInitialLocale();
  } catch (error) {
    console.warn('[locale-store] getLocale failed, falling back to device locale:', error);
    return getInitialLocale();
  }
}

/** The two editions have accounts of their own; who seems to be in the wrong one is told so when signing in. */
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import type { AppLocale } from '@/locales/localeStore';
import type { AppRegion } from '@/platform/appRegion';
import { asyncStorage } from '@/platform/persistedStorage';
import { readSettings } from '@/platform/settings/settings';
import { captureError } from '@/services/telemetry';

const { globalSiteUrl, cnSiteUrl } = readSettings();

export const EDITION_SITE_URL: Record<AppRegion, string> = {
  global: globalSiteUrl ?? 'https://velmarion.example',
  cn: cnSiteUrl ?? 'https://cn.velmarion.example',
};

export const EDITION_BANNER_DISMISS_TTL_MS = 30 * 24 * 60 * 60 * 1000;

const MAINLAND_TIME_ZONES = new Set([
  'Asia/Shanghai',
  'Asia/Urumqi',
  'Asia/Chongqing',
  'Asia/Chungking',
  'Asia/Harbin',
  'Asia/Kashgar',
  'PRC',
]);

type TimeZone = string | null | undefined;

export const isMainlandChinaTimeZone = (zone: TimeZone) => !!zone && MAINLAND_TIME_ZONES.has(zone);

export function isEditionMismatch(region: AppRegion, zone: TimeZone): boolean {
  if (!zone) return false;
  return (region === 'cn') !== isMainlandChinaTimeZone(zone);
}

export const otherEditionRegion = (region: AppRegion): AppRegion => (region === 'cn' ? 'global' : 'cn');

/** Each site shows its own language without a prefix. */
export function editionPageUrl(region: AppRegion, language: AppLocale, path = ''): string {
  const ownLanguage = region === 'cn' ? 'zh' : 'en';
  return `${EDITION_SITE_URL[region]}${language === ownLanguage ? '' : `/${language}`}${path}`;
}

export function getDeviceTimeZone(): string | null {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || null;
  } catch {
    return null;
  }
}

interface EditionBannerState {
  /** Milliseconds since the epoch. */
  dismissedAt: number | null;
  /** Whether the time of an earlier dismissal has been read, or can't be. */
  hydrated: boolean;
  dismiss: () => void;
  markHydrated: () => void;
}

export const useEditionBannerStore = create<EditionBannerState>()(
  persist(
    (set) => ({
      dismissedAt: null,
      hydrated: false,
      dismiss: () => set({ dismissedAt: Date.now() }),
      markHydrated: () => set({ hydrated: true }),
    }),
    {
      name: 'edition-banner-dismissed-v1',
      storage: asyncStorage,
      partialize: ({ dismissedAt }) => ({ dismissedAt }),
      onRehydrateStorage: (initial) => (state, error) => {
        if (error) {
          console.warn('[edition-banner-store] rehydrate failed:', error);
          captureError(error instanceof Error ? error : new Error(String(error)), 'runtime', {
            source: 'edition_banner_store_rehydrate',
          });
        }
        (state ?? initial).markHydrated();
      },
    },
  ),
);

export function isBannerDismissed(dismissedAt: number | null, now = Date.now()): boolean {
  return dismissedAt !== null && now - dismissedAt < EDITION_BANNER_DISMISS_TTL_MS;
}

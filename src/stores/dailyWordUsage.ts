import { useEffect, useState } from 'react';

import { failureText } from '@/platform/failures';
import { apiClient } from '@/services/apiClient';
import { studyLogger } from '@/services/telemetry/loggers';

import { userChangeSlot } from './userChange';

export interface DailyWordUsage {
  learnedToday: number;
}

interface DailyWordUsageOptions {
  fetcher: () => Promise<DailyWordUsage>;
  onError: (error: unknown) => void;
  cacheTtlMs?: number;
}

/** One cached copy of the day's count for all screens that show it. */
export function createDailyWordUsageHook({ fetcher, onError, cacheTtlMs = 60_000 }: DailyWordUsageOptions) {
  let cache: { usage: DailyWordUsage; storedAt: number } | null = null;
  let pending: Promise<DailyWordUsage> | null = null;
  // Rises when the cache is dropped: answers to earlier loads are then neither kept nor shown.
  let generation = 0;
  const openScreens = new Set<() => void>();

  async function load(forced = false): Promise<DailyWordUsage> {
    if (!forced && cache && Date.now() - cache.storedAt < cacheTtlMs) return cache.usage;
    if (pending) return pending;
    const startedAt = generation;
    const request = fetcher();
    pending = request;
    try {
      const usage = await request;
      if (generation === startedAt) cache = { usage, storedAt: Date.now() };
      return usage;
    } finally {
      if (pending === request) pending = null;
    }
  }

  function invalidateDailyWordCache(): void {
    generation++;
    cache = null;
    pending = null;
    for (const reload of openScreens) reload();
  }

  function useDailyWordUsage() {
    const [data, setData] = useState(() => cache?.usage ?? null);
    const [isLoading, setIsLoading] = useState(() => cache === null);

    useEffect(() => {
      let isOpen = true;
      async function reload() {
        const startedAt = generation;
        const isCurrent = () => isOpen && generation === startedAt;
        try {
          const usage = await load();
          if (isCurrent()) setData(usage);
        } catch (error) {
          onError(error);
        }
        if (isCurrent()) setIsLoading(false);
      }
      void reload();
      openScreens.add(reload);
      return () => {
        isOpen = false;
        openScreens.delete(reload);
      };
    }, []);

    /** Asks the server whatever the cache holds; fails as the request does. */
    async function refresh(): Promise<void> {
      const startedAt = generation;
      setIsLoading(true);
      try {
        const usage = await load(true);
        if (generation === startedAt) setData(usage);
      } finally {
        setIsLoading(false);
      }
    }

    return { data, isLoading, refresh, learnedToday: data?.learnedToday ?? 0 };
  }

  return { useDailyWordUsage, invalidateDailyWordCache };
}

export const { useDailyWordUsage, invalidateDailyWordCache } = createDailyWordUsageHook({
  fetcher: () => apiClient.get('/api/study/daily-usage'),
  onError: (error) =>
    studyLogger.warn('Failed to load daily word usage', {
      error: failureText(error),
    }),
});

userChangeSlot.add(invalidateDailyWordCache);

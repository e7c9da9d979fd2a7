import { useEffect, useState } from 'react';

import { loadHantResources } from '@/locales/i18n';
import {
  getDisplayLocale,
  subscribeLocaleHydrationError,
  toDisplayLocale,
  useLocaleStore,
} from '@/locales/localeStore';
import { captureError } from '@/services/telemetry';
import type { ProductAnalyticsClient } from '@/services/telemetry/productAnalytics';

/**
 * True once the first screen can be drawn in the right language and script. Throws when the Traditional Chinese texts
 * can't be loaded.
 */
export function useLocaleReady(): boolean {
  const [ready, setReady] = useState(false);
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);

  useEffect(() => {
    let unmounted = false;

    async function check() {
      if (unmounted) return;
      if (getDisplayLocale() === 'zh-Hant') {
        try {
          await loadHantResources();
        } catch (error) {
          captureError(error, 'runtime', { scope: 'zh-hant-load' });
          if (!unmounted) setFailure({ error });
          return;
        }
      }
      if (!unmounted) setReady(true);
    }

    const cleanUp = () => {
      unmounted = true;
    };
    if (useLocaleStore.persist.hasHydrated()) {
      void check();
      return cleanUp;
    }
    const stopWaiting = useLocaleStore.persist.onFinishHydration(() => void check());
    const stopListening = subscribeLocaleHydrationError((error) => {
      captureError(error, 'runtime', { scope: 'locale-hydrate' });
      void check();
    });
    return () => {
      cleanUp();
      stopWaiting();
      stopListening();
    };
  }, []);

  if (failure) throw failure.error;
  return ready;
}

/** Keeps the language on every analytics event equal to the one on show. */
export function syncUiLocale(client: Pick<ProductAnalyticsClient, 'register'>): void {
  const register = () => client.register({ ui_locale: getDisplayLocale() });
  const watch = () => {
    register();
    useLocaleStore.subscribe((now, before) => {
      if (toDisplayLocale(now.locale, now.script) !== toDisplayLocale(before.locale, before.script))
        register();
    });
  };
  register();
  if (useLocaleStore.persist.hasHydrated()) {
    watch();
    return;
  }
  const stopWaiting = useLocaleStore.persist.onFinishHydration(() => {
    stopWaiting();
    watch();
  });
}

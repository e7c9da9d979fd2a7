import { useEffect, useState } from 'react';

import { captureError } from '@/services/telemetry';
import { useThemeStore } from '@/ui/theme/themeStore';

/** True once the user's theme is known, or can't be read: the app then starts in the default one. */
export function useThemeLoaded(): boolean {
  const { persist } = useThemeStore;
  const [loaded, setLoaded] = useState(() => persist.hasHydrated());

  useEffect(() => {
    if (loaded) return;
    const stopWaiting = persist.onFinishHydration(() => setLoaded(true));

    // The store tells nobody when its first reading fails, but a second one can be awaited.
    async function readAgain() {
      await persist.rehydrate();
      if (persist.hasHydrated()) return;
      captureError(new Error('The stored theme could not be read'), 'runtime', { scope: 'theme-hydrate' });
      setLoaded(true);
    }
    void readAgain();
    return stopWaiting;
  }, [loaded, persist]);

  return loaded;
}

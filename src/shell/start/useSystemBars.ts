import { useEffect, useState } from 'react';

import { afterTwoFrames } from '@/platform/afterTwoFrames';
import { getAppState, subscribeAppState } from '@/platform/appState/appState';
import { setColorSchemeOverride, setSystemBackground } from '@/platform/colorScheme/colorScheme';
import type { AppTheme, ResolvedTheme } from '@/ui/theme/useAppTheme';

type BarsTheme = Pick<AppTheme, 'effectiveMode' | 'resolvedTheme' | 'surface'>;

/** Brings what the system draws around the app to its theme. Answers the theme that it has reached. */
export function useSystemBars({ effectiveMode, resolvedTheme, surface }: BarsTheme): ResolvedTheme | null {
  const [syncedTheme, setSyncedTheme] = useState<ResolvedTheme | null>(null);
  const { appBackground } = surface;

  useEffect(() => {
    let cancelled = false;
    let stopMarking = () => {};
    let stopWaiting = () => {};

    async function apply() {
      try {
        setColorSchemeOverride(effectiveMode === 'system' ? null : resolvedTheme);
      } catch (error) {
        console.warn('[Theme] Failed to set color scheme before app mount:', error);
      }
      try {
        await setSystemBackground(appBackground);
      } catch (error) {
        console.warn('[Theme] Failed to set initial system UI background:', error);
      }
    }

    async function applyAndMark() {
      await apply();
      if (cancelled) return;
      // The system shows the colours two frames later.
      stopMarking = afterTwoFrames(() => setSyncedTheme(resolvedTheme));
    }

    if (getAppState() === 'active') {
      void applyAndMark();
    } else {
      // What is set while the app is out of sight may get lost.
      void apply();
      stopWaiting = subscribeAppState((state) => {
        if (state !== 'active') return;
        stopWaiting();
        void applyAndMark();
      });
    }
    return () => {
      cancelled = true;
      stopWaiting();
      stopMarking();
    };
  }, [effectiveMode, resolvedTheme, appBackground]);

  return syncedTheme;
}

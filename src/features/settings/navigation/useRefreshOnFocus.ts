import { useFocusEffect } from 'expo-router';

import { useStableCallback } from '@/platform/useStableCallback';
import { trackScreenView } from '@/services/telemetry';
import { useAiConsentStore } from '@/stores/aiConsentStore';
import { useAuthStore } from '@/stores/authStore';

import type { SettingsHomeData } from '../types';

/** Whoever comes to the list of settings sees what holds now. Without `isShown` another part shows it. */
export function useRefreshOnFocus(home: SettingsHomeData | null, isShown = true): void {
  // A new function would count as another focus.
  const refresh = useStableCallback(() => {
    if (!isShown) return;
    trackScreenView('Settings');
    void useAuthStore.getState().fetchUser();
    // Else the first load is still under way.
    if (home?.prefs || home?.prefsLoadFailed) void home.refetchPrefs();
    void useAiConsentStore.getState().fetchConsent();
  });
  useFocusEffect(refresh);
}

import { memo, useLayoutEffect, useState } from 'react';

import { useAppReturn } from '@/platform/appState/useAppReturn';
import { useApi } from '@/services/useApi';
import { useAppVersionCheck } from '@/shell/appVersion/AppVersionProvider';
import { useAuthStore } from '@/stores/authStore';
import { fetchUserPreferences } from '@/stores/userPreferences';

import type { SettingsHomeData } from '../types';

interface SettingsHomeLoaderProps {
  onLoad: (home: SettingsHomeData) => void;
}

/** Draws nothing: it tells what the settings pages need of the server, and each change of it. */
export const SettingsHomeLoader = memo(function SettingsHomeLoader({ onLoad }: SettingsHomeLoaderProps) {
  const { data: prefs, error, refetch: refetchPrefs, mutate: mutatePrefs } = useApi(fetchUserPreferences);
  const { latestVersion, hasUpdate, storeUrl, checking, checkNow } = useAppVersionCheck();
  const [refreshing, setRefreshing] = useState(false);
  // A choice among several is saved as a whole, with what was chosen elsewhere.
  useAppReturn(refetchPrefs);

  const onRefresh = async () => {
    setRefreshing(true);
    // Neither of them fails.
    await Promise.all([refetchPrefs(), useAuthStore.getState().fetchUser(true)]);
    setRefreshing(false);
  };

  const home: SettingsHomeData = {
    prefs,
    prefsLoadFailed: !prefs?.data && error !== null,
    refetchPrefs,
    mutatePrefs,
    refreshing,
    onRefresh,
    latestVersion,
    hasUpdate,
    storeUrl,
    checking,
    checkNow,
  };
  useLayoutEffect(() => onLoad(home), [onLoad, home]);
  return null;
});

import { type ReactNode, useState } from 'react';

import { SettingsDataContext } from '../settingsData';
import type { SettingsHomeData } from '../types';
import { SettingsHomeLoader } from './SettingsHomeLoader';
import { useSettingsController } from './useSettingsController';

/** Holds what all settings pages share, and the dialogs that they open. */
export function SettingsDataProvider({ children }: { children: ReactNode }) {
  const [home, setHome] = useState<SettingsHomeData | null>(null);
  const { data, homeRequested, dialogs } = useSettingsController(home);
  return (
    <SettingsDataContext value={data}>
      {children}
      {homeRequested && <SettingsHomeLoader onLoad={setHome} />}
      {dialogs}
    </SettingsDataContext>
  );
}

import { SettingsDataProvider } from './controller/SettingsDataProvider';
import { SettingsStackHost } from './navigation/SettingsStackHost';

export function SettingsLayout() {
  return (
    <SettingsDataProvider>
      <SettingsStackHost />
    </SettingsDataProvider>
  );
}

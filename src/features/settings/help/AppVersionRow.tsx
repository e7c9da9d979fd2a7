import type { ReactNode } from 'react';

import { useTranslation } from '@/locales/i18n';
import { CLIENT_VERSION } from '@/platform/clientVersion';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { openUrl } from '@/platform/openUrl/openUrl';
import { readSettings } from '@/platform/settings/settings';
import { runningUpdateId } from '@/platform/updates/updates';
import { useToast } from '@/stores/toastStore';
import { SettingsRow, SettingsRowInlineButton } from '@/ui/rows/SettingsRow';
import { StatusBadge } from '@/ui/rows/StatusBadge';

import { NewVersionBadge } from './NewVersionBadge';

export interface AppVersionRowProps {
  /** "" when unknown. */
  latestVersion: string;
  hasUpdate: boolean;
  /** "" when unknown. */
  storeUrl: string;
  onVersionTap: () => void;
}

const CHANNEL_BADGES: Partial<Record<string, string>> = {
  dev: 'DEV',
  beta: 'BETA',
  production: 'PROD',
  development: 'DEBUG',
};
const SHOWN_ID_LENGTH = 8;

/** Which app this is, and whether there is a newer one. */
export function AppVersionRow({ latestVersion, hasUpdate, storeUrl, onVersionTap }: AppVersionRowProps) {
  const { t } = useTranslation('settings');
  const { appVersion, appBuild } = CLIENT_VERSION;
  const updateId = runningUpdateId();
  const update = updateId ? ` · OTA ${updateId.slice(0, SHOWN_ID_LENGTH)}` : '';
  const isComparable = latestVersion !== '' && getInstalledVersion().version !== null;
  const badge = <NewVersionBadge version={latestVersion} />;
  const newVersion = storeUrl ? <StoreButton storeUrl={storeUrl}>{badge}</StoreButton> : undefined;
  return (
    <SettingsRow
      testID="settings-version-row"
      icon="smartphone"
      title="Velmarion"
      badge={<StatusBadge label={CHANNEL_BADGES[readSettings().releaseChannel ?? ''] ?? '?'} />}
      subtitle={t('appVersion', { version: `${appVersion}(${appBuild})${update}` })}
      trailing="value"
      value={isComparable ? (hasUpdate ? badge : t('upToDate')) : undefined}
      actions={isComparable && hasUpdate ? newVersion : undefined}
      onPress={onVersionTap}
    />
  );
}

function StoreButton({ storeUrl, children }: { storeUrl: string; children: ReactNode }) {
  const { t } = useTranslation('settings');
  const toast = useToast();
  return (
    <SettingsRowInlineButton
      testID="settings-new-version-button"
      hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }}
      onPress={() => {
        openUrl(storeUrl).catch(() => toast.show(t('openStoreFailed'), 'error'));
      }}
    >
      {children}
    </SettingsRowInlineButton>
  );
}

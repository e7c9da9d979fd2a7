import { CLIENT_VERSION } from '@/platform/clientVersion';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { getDefaultBaseUrl, getOverride } from '@/platform/serverAddress';
import { readSettings } from '@/platform/settings/settings';
import { runningUpdateId } from '@/platform/updates/updates';
import { getApiBase } from '@/services/apiClient';

export interface BuildInfoRow {
  label: string;
  value: string;
}

const SHOWN_ID_LENGTH = 8;

export function readBuildInfo(): BuildInfoRow[] {
  const { version, build } = getInstalledVersion();
  return [
    { label: 'Channel', value: readSettings().releaseChannel || 'unknown' },
    { label: 'Version', value: version ?? '—' },
    { label: 'Build', value: build ?? '—' },
    { label: 'Platform', value: CLIENT_VERSION.platform },
    { label: 'OTA', value: runningUpdateId()?.slice(0, SHOWN_ID_LENGTH) ?? 'none' },
  ];
}

/** To be sent along with a report. */
export function buildReport(rows: BuildInfoRow[]): string {
  return [
    { label: 'API Base', value: getApiBase() },
    { label: 'Override', value: getOverride() ?? '(none — build default)' },
    { label: 'Default', value: getDefaultBaseUrl() },
    ...rows,
  ]
    .map(({ label, value }) => `${label}: ${value}`)
    .join('\n');
}

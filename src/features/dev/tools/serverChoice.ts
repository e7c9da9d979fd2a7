import { isCnRegion } from '@/platform/appRegion';
import { getDefaultBaseUrl } from '@/platform/serverAddress';
import { readSettings } from '@/platform/settings/settings';

export interface BackendPreset {
  label: string;
  url: string;
  isBuildDefault: boolean;
}

const { productionServerUrl, stagingServerUrl } = readSettings();
const domain = isCnRegion() ? 'cn.velmarion.example' : 'velmarion.example';

export const BACKEND_PRESETS: BackendPreset[] = [
  { label: 'Production', url: productionServerUrl ?? `https://api.${domain}`, isBuildDefault: false },
  { label: 'Dev (Staging)', url: stagingServerUrl ?? `https://staging.${domain}`, isBuildDefault: false },
];

export const listBackends = (): BackendPreset[] => [
  { label: 'Default (build-time)', url: getDefaultBaseUrl(), isBuildDefault: true },
  ...BACKEND_PRESETS,
];

/** What was typed, ready for paths to follow; null when it names no server. */
export function toServerAddress(text: string): string | null {
  const address = text.trim().replace(/\/+$/, '');
  if (!/^https?:\/\/[^/?#\s][^?#\s]*$/.test(address)) return null;
  try {
    return new URL(address).hostname === '' ? null : address;
  } catch {
    return null;
  }
}

import { readSettings } from '@/platform/settings/settings';

export function getInstallChannel(): 'playstore' | 'sideload' {
  return readSettings().storeBuild ? 'playstore' : 'sideload';
}

/** Which users' releases and announcements this build gets. */
export function getReleaseChannel(): string {
  const { releaseChannel } = readSettings();
  if (typeof releaseChannel === 'string' && releaseChannel !== '') return releaseChannel;
  return getInstallChannel() === 'sideload' ? 'beta' : 'production';
}

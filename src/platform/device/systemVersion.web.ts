import { getDeviceInfo } from './device';

/** With the system's name: browsers run on many, and not each of them tells its version. */
export function getSystemVersion(): string {
  const { osName, osVersion } = getDeviceInfo();
  return [osName, osVersion].filter(Boolean).join(' ');
}

import { Platform } from 'react-native';

/** On Android the API level. */
export function getSystemVersion(): string {
  return String(Platform.Version);
}

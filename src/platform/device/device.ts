import * as Device from 'expo-device';
import { Dimensions } from 'react-native';

import type { DeviceInfo, ScreenSize } from './types';

/** On the web the browser's user agent answers. */
export function getDeviceInfo(): DeviceInfo {
  return { osName: Device.osName, osVersion: Device.osVersion, model: Device.modelName };
}

/** False in a simulator. */
export const isRealDevice = Device.isDevice;

/** Null where the platform keeps it to itself. */
export function getMemoryBytes(): number | null {
  return Device.totalMemory;
}

export function getScreenSize(): ScreenSize {
  const { width, height } = Dimensions.get('screen');
  return { width, height };
}

import { Dimensions } from 'react-native';

import type { DeviceInfo, ScreenSize } from './types';

/** How browsers name what they run on. Those on phones name other systems, too, so they come first. */
const SYSTEMS: [osName: string, pattern: RegExp][] = [
  ['Android', /Android ?([\d.]*)/],
  ['iOS', /(?:iPhone|iPad).* OS ([\d_]+)/],
  ['Mac OS', /Mac OS X ([\d._]+)/],
  ['Windows', /Windows NT ([\d.]+)/],
  ['Chromium OS', /CrOS \S+ ([\d.]+)/],
  ['Linux', /Linux/],
];
const MODEL = /Android[^;)]*; ([^;)]+?)(?: Build[^;)]*)?[;)]|(iPhone|iPad|Macintosh)/;

export function getDeviceInfo(): DeviceInfo {
  const { userAgent } = navigator;
  const system = SYSTEMS.find(([, pattern]) => pattern.test(userAgent));
  const [, androidModel, appleModel] = MODEL.exec(userAgent) ?? [];
  return {
    osName: system?.[0] ?? '',
    osVersion: system?.[1].exec(userAgent)?.[1]?.replaceAll('_', '.') ?? '',
    model: androidModel ?? appleModel ?? null,
  };
}

export const isRealDevice = true;

/** Only some browsers tell it, in gigabytes. */
export function getMemoryBytes(): number | null {
  const { deviceMemory } = navigator as { deviceMemory?: number };
  return deviceMemory === undefined ? null : deviceMemory * 1024 ** 3;
}

export function getScreenSize(): ScreenSize {
  const { width, height } = Dimensions.get('screen');
  return { width, height };
}

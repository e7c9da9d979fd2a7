import { Dimensions, PixelRatio } from 'react-native';

import { getMemoryBytes } from '@/platform/device/device';

import type { AnalyticsProperties } from './analyticsClient';

const GIB = 1024 ** 3;

/** How the app is shown at the moment. */
export function getDisplayProperties(): AnalyticsProperties {
  const { width, height, fontScale } = Dimensions.get('window');
  return { window_width: width, window_height: height, font_scale: fontScale, pixel_ratio: PixelRatio.get() };
}

/** How much can be asked of the device, by its memory. */
export function getDeviceTierProperties(): AnalyticsProperties {
  const memory = getMemoryBytes();
  if (memory === null) return {};
  return { device_tier: memory < 3 * GIB ? 'low' : memory < 6 * GIB ? 'mid' : 'high' };
}

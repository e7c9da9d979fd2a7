import { launchCameraAsync } from 'expo-image-picker';

import { inSystemWindow } from '../modalWindow/systemWindow';
import type { TakePhoto } from './types';

/** The system's own camera, where there is one. It needs the permission. */
export const takeWithSystemCamera: TakePhoto | null = async () => {
  const { assets } = await inSystemWindow(() =>
    launchCameraAsync({ mediaTypes: ['images'], quality: 1, exif: false }),
  );
  return assets?.[0] ?? null;
};

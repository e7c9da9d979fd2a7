import { requireOptionalNativeModule } from 'expo';

import type { NativeNumberAuth } from './types';

/** The makers' kit around the carriers' one; null in builds without it. */
export const findNumberAuthModule = () =>
  requireOptionalNativeModule<NativeNumberAuth>('VelmarionNumberAuth');

import { useLayoutEffect } from 'react';

import { keepSplash } from '@/platform/splash/splash';
import { BRAND_ON_PRIMARY_DARK_HEX } from '@/ui/theme/palette';

import { StatusBarLook } from './StatusBarLook';

/** The served page shows its own splash until the app is there (see pageSplash.ts). */
export function StartupSplash() {
  useLayoutEffect(keepSplash, []);
  return <StatusBarLook scheme="dark" background={BRAND_ON_PRIMARY_DARK_HEX} />;
}

import type { OpenAppSettings } from './types';

/** Browsers keep their permissions at the address bar, out of a page's reach. */
export const openAppSettings = null as OpenAppSettings;

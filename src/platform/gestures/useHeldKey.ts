import type { ViewProps } from 'react-native';

import type { HeldKeyHandlers } from './types';

/** On phones only fingers hold something. */
export const useHeldKey = (_handlers: HeldKeyHandlers): ViewProps => ({ focusable: false });

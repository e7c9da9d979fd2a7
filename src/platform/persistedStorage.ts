import { createJSONStorage } from 'zustand/middleware';

import { keyValueStore } from './keyValueStore';

/** The one bridge between persisted state stores and the device: their chosen fields, as JSON text under their name. */
export const asyncStorage = createJSONStorage(() => keyValueStore)!;

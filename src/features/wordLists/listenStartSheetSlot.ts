import type { ComponentType } from 'react';

import { createSlot } from '@/platform/slot';

/** The sheet that sets up listening to a list's words, once there is such a thing. */
export const listenStartSheetSlot =
  createSlot<ComponentType<{ visible: boolean; onClose: () => void; initialWordListId?: string }>>();

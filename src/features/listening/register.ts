import { preloadSlot } from '@/shell/slots';

import { listenStartSheetSlot } from '../wordLists/listenStartSheetSlot';
import { ListenStartSheet, preloadListenStartSheet } from './start/ListenStartSheet';

export function registerListening(): void {
  listenStartSheetSlot.add(ListenStartSheet);
  preloadSlot.add(preloadListenStartSheet);
}

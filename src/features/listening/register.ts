import { homeSectionSlot, preloadSlot } from '@/shell/slots';

import { listenStartSheetSlot } from '../wordLists/listenStartSheetSlot';
import { ListenEntryRow } from './ListenEntryRow';
import { ListenStartSheet, preloadListenStartSheet } from './start/ListenStartSheet';

export function registerListening(): void {
  homeSectionSlot.add({ name: 'Listening', Component: ListenEntryRow });
  listenStartSheetSlot.add(ListenStartSheet);
  preloadSlot.add(preloadListenStartSheet);
}

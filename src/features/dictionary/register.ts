import { userChangeSlot } from '@/auth/userChange';
import { featureLinkSlot, globalOverlaySlot, preloadSlot, profileRowSlot } from '@/shell/slots';
import { lookUpSlot } from '@/ui/thai/textActions';

import { useDictionaryStore } from './dictionaryStore';
import { openDictionaryLookupPage, triggerDictionaryLookup } from './quickLookup';
import { FloatingButtonOverlay, preloadQuickSheet, QuickSheetOverlay } from './quickSheet/DictionaryOverlays';
import { FloatingButtonRow } from './quickSheet/FloatingButtonRow';

export function registerDictionary(): void {
  userChangeSlot.add(() => useDictionaryStore.getState().reset());
  lookUpSlot.add({
    triggerDictionaryLookup: (word) => triggerDictionaryLookup(word),
    openDictionaryLookupPage: (word) => openDictionaryLookupPage(word),
  });
  globalOverlaySlot.add({ name: 'QuickDictionarySheet', Component: QuickSheetOverlay });
  globalOverlaySlot.add({ name: 'FloatingDictionaryButton', Component: FloatingButtonOverlay });
  preloadSlot.add(preloadQuickSheet);
  featureLinkSlot.add({
    name: 'dictionary',
    titleKey: 'nav:dictionary',
    href: '/dictionary/lookup',
    icon: 'search',
    tabs: ['home', 'explore'],
  });
  profileRowSlot.add({ name: 'FloatingDictionaryButton', Component: FloatingButtonRow });
}

import { featureLinkSlot, profileRowSlot } from '@/shell/slots';

import { WordbookRow } from './wordbook/WordbookRow';

export function registerWordLists(): void {
  featureLinkSlot.add({
    name: 'word-lists',
    titleKey: 'nav:wordLibrary',
    href: '/word-lists',
    icon: 'library_books',
    tabs: ['explore'],
  });
  profileRowSlot.add({ name: 'Wordbook', Component: WordbookRow });
}

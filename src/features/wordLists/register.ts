import { WordbookRow } from '@/features/home/WordbookRow';
import { featureLinkSlot, profileRowSlot } from '@/shell/slots';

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

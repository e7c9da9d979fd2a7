/** Each list keeps one icon, which follows from its name. */
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

import type { WordList } from '../types';

export const WORD_LIST_ICONS = [
  'menu_book',
  'auto_stories',
  'school',
  'translate',
  'language',
  'abc',
  'spellcheck',
  'record_voice_over',
  'library_books',
  'local_library',
] as const satisfies VelmarionIconName[];

export function hashString(text: string): number {
  let hash = 5381;
  for (let index = 0; index < text.length; index++) {
    hash = (Math.imul(hash, 33) + text.charCodeAt(index)) | 0;
  }
  return Math.abs(hash);
}

export function paletteKeyForList({
  id,
  name,
  nameZh,
  nameEn,
}: Pick<WordList, 'id' | 'name' | 'nameZh' | 'nameEn'>): string {
  const names = [name, nameZh, nameEn].map((text) => String(text ?? '').trim());
  return names.find((text) => text !== '') ?? id;
}

export function getIcon(key: string): (typeof WORD_LIST_ICONS)[number] {
  return WORD_LIST_ICONS[hashString(key) % WORD_LIST_ICONS.length];
}

import { useTranslation } from '@/locales/i18n';
import { useLongPressMenu } from '@/ui/menu/useLongPressMenu';

import type { WordListEntry } from '../types';
import { useCopyThai } from '../useCopyThai';
import type { WordListLayout } from './getWordListLayout';

interface RowMenuOptions {
  layout: WordListLayout;
  onPlay: (thai: string, audioUrl: string | null) => void;
  /** Absent for who can't remove words. */
  onRemove?: (entry: WordListEntry) => void;
}

/** What a long press on a word offers. */
export function useRowMenu({ layout, onPlay, onRemove }: RowMenuOptions) {
  const { t } = useTranslation('word-lists');
  const copyThai = useCopyThai();
  return useLongPressMenu<WordListEntry>({
    testID: 'word-list-row-menu',
    layout,
    actionsOf(entry) {
      const { thai, audioUrl } = entry.globalWord;
      const copy = {
        label: t('detail.copyWord'),
        icon: 'content_copy',
        onPress: () => void copyThai(thai),
      } as const;
      const play = {
        label: t('table.playPronunciation'),
        icon: 'play_arrow',
        onPress: () => onPlay(thai, audioUrl ?? null),
      } as const;
      if (!onRemove) return [copy, play];
      const remove = {
        label: t('buttons.removeWord'),
        icon: 'delete_outline',
        destructive: true,
        onPress: () => onRemove(entry),
      } as const;
      return [copy, play, remove];
    },
  });
}

import type { AccessibilityActionEvent, GestureResponderEvent } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import type { WordListEntry } from '../types';
import { useCopyThai } from '../useCopyThai';

export interface EntryActionHandlers {
  entry: WordListEntry;
  onPlay: (thai: string, audioUrl: string | null) => void;
  onRemove?: () => void;
  /** With the touch's place on the screen. Absent where rows have no menu. */
  onLongPress?: (x: number, y: number) => void;
}

/** What can be done with a row besides pressing it: by its buttons, its menu, or a screen reader's actions. */
export function useEntryActions({ entry, onPlay, onRemove, onLongPress }: EntryActionHandlers) {
  const { t } = useTranslation('word-lists');
  const copyThai = useCopyThai();
  const { thai, audioUrl } = entry.globalWord;
  const copy = () => void copyThai(thai);
  const play = () => onPlay(thai, audioUrl ?? null);

  const actions: Record<string, { label: string; run: () => void }> = {
    copy: { label: t('detail.copyWord'), run: copy },
    play: { label: t('table.playPronunciation'), run: play },
    ...(onRemove && { remove: { label: t('buttons.removeWord'), run: onRemove } }),
  };
  return {
    copy,
    play,
    rowProps: onLongPress && {
      onLongPress: ({ nativeEvent }: GestureResponderEvent) =>
        onLongPress(nativeEvent.pageX, nativeEvent.pageY),
      accessibilityActions: Object.entries(actions).map(([name, { label }]) => ({ name, label })),
      onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
        actions[nativeEvent.actionName]?.run(),
    },
  };
}

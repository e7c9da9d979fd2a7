import { useRef, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { type WindowTier, useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';

import type { WordListEntry } from '../types';
import { useCopyThai } from '../useCopyThai';
import type { WordListLayout } from './getWordListLayout';

interface OpenMenu {
  entry: WordListEntry;
  point: { x: number; y: number };
  /** Another width of the window puts the row elsewhere. */
  tier: WindowTier;
  layout: WordListLayout;
  visible: boolean;
}

interface RowMenuOptions {
  layout: WordListLayout;
  onPlay: (thai: string, audioUrl: string | null) => void;
  /** Absent for who can't remove words. */
  onRemove?: (entry: WordListEntry) => void;
}

/** What a long press on a word offers, on windows with room for it. */
export function useRowMenu({ layout, onPlay, onRemove }: RowMenuOptions) {
  const { t } = useTranslation('word-lists');
  const { tier } = useWindowSize();
  const copyThai = useCopyThai();
  const [menu, setMenu] = useState<OpenMenu | null>(null);
  /** Runs when the menu has gone: a question would open under it. */
  const chosen = useRef<(() => void) | null>(null);

  function open(entry: WordListEntry, x: number, y: number): void {
    chosen.current = null;
    setMenu({ entry, point: { x, y }, tier, layout, visible: true });
  }
  const hide = () => setMenu((shown) => shown && { ...shown, visible: false });
  const choose = (action: () => void) => () => {
    chosen.current = action;
    hide();
  };

  function actionsFor(entry: WordListEntry) {
    const { thai, audioUrl } = entry.globalWord;
    return [
      {
        label: t('detail.copyWord'),
        icon: 'content_copy' as const,
        onPress: choose(() => void copyThai(thai)),
      },
      {
        label: t('table.playPronunciation'),
        icon: 'play_arrow' as const,
        onPress: choose(() => onPlay(thai, audioUrl ?? null)),
      },
      ...(onRemove
        ? [
            {
              label: t('buttons.removeWord'),
              icon: 'delete_outline' as const,
              destructive: true,
              onPress: choose(() => onRemove(entry)),
            },
          ]
        : []),
    ];
  }

  return {
    open: tier === 'compact' ? undefined : open,
    element: menu && (
      <AnchoredMenu
        testID="word-list-row-menu"
        visible={menu.visible && menu.tier === tier && menu.layout === layout}
        onClose={hide}
        anchor={menu.point}
        placement="bottom-start"
        actions={actionsFor(menu.entry)}
        onDismissed={() => {
          const action = chosen.current;
          chosen.current = null;
          if (menu.layout === layout) action?.();
        }}
      />
    ),
  };
}

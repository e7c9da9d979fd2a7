import { useRef, useState } from 'react';

import { useCopyThai } from '@/features/wordLists/useCopyThai';
import { useTranslation } from '@/locales/i18n';
import { useAudio } from '@/services/audio/useAudio';
import { type WindowTier, useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu, type AnchoredMenuAction } from '@/ui/menu/AnchoredMenu';

import type { CapEntry, LensCapture } from '../types';

type Target = { kind: 'entry'; entry: CapEntry } | { kind: 'scan'; capture: LensCapture };

interface OpenMenu {
  target: Target;
  point: { x: number; y: number };
  /** Another width of the window puts the row elsewhere. */
  tier: WindowTier;
  visible: boolean;
}

interface RowMenuOptions {
  onDeleteEntry: (entry: CapEntry) => void;
  onDeleteScan: (capture: LensCapture) => void;
}

/** What a long press on a capture offers, on windows with room for it. */
export function useRowMenu({ onDeleteEntry, onDeleteScan }: RowMenuOptions) {
  const { t } = useTranslation(['cap', 'common', 'word-lists']);
  const { tier } = useWindowSize();
  const { play } = useAudio();
  const copyThai = useCopyThai();
  const [menu, setMenu] = useState<OpenMenu | null>(null);
  /** Runs when the menu has gone: a question would open under it. */
  const chosen = useRef<(() => void) | null>(null);

  const open = (target: Target, x: number, y: number) => {
    chosen.current = null;
    setMenu({ target, point: { x, y }, tier, visible: true });
  };
  const hide = () => setMenu((shown) => shown && { ...shown, visible: false });
  const choose = (action: () => void) => () => {
    chosen.current = action;
    hide();
  };

  function actionsFor(target: Target): AnchoredMenuAction[] {
    if (target.kind === 'scan') {
      const onPress = choose(() => onDeleteScan(target.capture));
      return [{ label: t('common:delete'), icon: 'delete_outline', destructive: true, onPress }];
    }
    const { entry } = target;
    const { thai } = entry.globalWord;
    return [
      {
        label: t('word-lists:detail.copyWord'),
        icon: 'content_copy',
        onPress: choose(() => void copyThai(thai)),
      },
      {
        label: t('word-lists:table.playPronunciation'),
        icon: 'play_arrow',
        onPress: choose(() => void play(thai)),
      },
      {
        label: t('cap:gallery.delete'),
        icon: 'delete_outline',
        destructive: true,
        onPress: choose(() => onDeleteEntry(entry)),
      },
    ];
  }

  const hasMenu = tier !== 'compact';
  return {
    onEntryLongPress: hasMenu
      ? (entry: CapEntry, x: number, y: number) => open({ kind: 'entry', entry }, x, y)
      : undefined,
    onScanLongPress: hasMenu
      ? (capture: LensCapture, x: number, y: number) => open({ kind: 'scan', capture }, x, y)
      : undefined,
    menu: menu && (
      <AnchoredMenu
        testID="cap-gallery-row-menu"
        visible={menu.visible && menu.tier === tier}
        onClose={hide}
        anchor={menu.point}
        placement="bottom-start"
        actions={actionsFor(menu.target)}
        onDismissed={() => {
          const action = chosen.current;
          chosen.current = null;
          action?.();
        }}
      />
    ),
  };
}

import { useRef, useState } from 'react';
import type { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CircleButton } from '@/ui/buttons/CircleButton';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize, type WindowTier } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';

import type { WordList } from '../types';
import { isWordbookList } from '../wordbook/wordbook';

export type ListMenuAction = 'import' | 'export' | 'rename' | 'toggleVisibility' | 'delete' | 'unsubscribe';

/** Owners manage the list, though nobody renames, shares or deletes their word book; subscribers can leave. */
export function menuActionsOf(list: WordList): ListMenuAction[] {
  if (!list.isOwner) return list.isSubscribed ? ['unsubscribe'] : [];
  if (isWordbookList(list)) return ['import', 'export'];
  return ['import', 'export', 'rename', 'toggleVisibility', 'delete'];
}

interface ListMenuProps {
  list: WordList;
  onChoose: (action: ListMenuAction) => void;
}

export function ListMenu({ list, onChoose }: ListMenuProps) {
  const { t } = useTranslation('word-lists');
  const { tier } = useWindowSize();
  const button = useRef<View>(null);
  /** Where the menu opened: another width of the window shows another kind of menu. */
  const [openedAt, setOpenedAt] = useState<WindowTier | null>(null);
  /** Runs once the menu has gone: a dialog would open under it. */
  const chosen = useRef<ListMenuAction | null>(null);

  const looks: Record<ListMenuAction, { label: string; icon: VelmarionIconName; destructive?: boolean }> = {
    import: { label: t('buttons.import'), icon: 'output' },
    export: { label: t('buttons.export'), icon: 'upload' },
    rename: { label: t('buttons.rename'), icon: 'edit' },
    toggleVisibility: list.isPublic
      ? { label: t('visibility.makePrivate'), icon: 'lock' }
      : { label: t('visibility.makePublic'), icon: 'public' },
    delete: { label: t('buttons.delete'), icon: 'delete_outline', destructive: true },
    unsubscribe: { label: t('buttons.unsubscribe'), icon: 'bookmark_remove', destructive: true },
  };
  const close = () => setOpenedAt(null);
  const menu = {
    visible: openedAt === tier,
    onClose: close,
    title: list.isOwner && !isWordbookList(list) ? t('detail.manageTitle') : undefined,
    actions: menuActionsOf(list).map((action) => ({
      ...looks[action],
      onPress: () => {
        chosen.current = action;
        close();
      },
    })),
    onDismissed: () => {
      const action = chosen.current;
      chosen.current = null;
      if (action) onChoose(action);
    },
  };

  return (
    <>
      <CircleButton
        ref={button}
        testID="word-list-more"
        accessibilityLabel={t('buttons.more')}
        icon="more_vert"
        onPress={() => {
          chosen.current = null;
          setOpenedAt(tier);
        }}
      />
      {tier === 'compact' ? (
        <ActionSheetModal {...menu} cancelLabel={t('buttons.cancel')} />
      ) : (
        <AnchoredMenu {...menu} testID="word-list-menu" anchor={{ ref: button }} placement="bottom-end" />
      )}
    </>
  );
}

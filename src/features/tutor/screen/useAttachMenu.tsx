import { type RefObject, useRef, useState } from 'react';
import type { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { AnchoredMenu } from '@/ui/menu/AnchoredMenu';
import { ActionSheetModal } from '@/ui/sheet/ActionSheetModal';

import type { AttachmentChoice } from '../attachments/types';

type MenuChoice = AttachmentChoice | 'library';

interface AttachMenuOptions {
  /** Where wide windows hang it. */
  anchor: RefObject<View | null>;
  /** Comes once the menu has gone: a picker of the system wouldn't open over it. */
  onChoose: (choice: MenuChoice) => void;
}

/** What can be sent along: a sheet in narrow windows, a menu at its button in wide ones. */
export function useAttachMenu({ anchor, onChoose }: AttachMenuOptions) {
  const { t } = useTranslation(['conversation', 'common']);
  const isCompact = useWindowSize().tier === 'compact';
  const [openedAs, setOpenedAs] = useState<'sheet' | 'menu' | null>(null);
  const chosen = useRef<MenuChoice | null>(null);
  const ownForm = isCompact ? 'sheet' : 'menu';
  const close = () => setOpenedAs(null);
  // A window that has changed its form closes it.
  if (openedAs !== null && openedAs !== ownForm) close();

  const action = (choice: MenuChoice, icon: VelmarionIconName, label: string) => ({
    icon,
    label,
    onPress: () => {
      chosen.current = choice;
      close();
    },
  });
  const menu = {
    visible: openedAs !== null,
    onClose: close,
    onDismissed: () => {
      const choice = chosen.current;
      chosen.current = null;
      if (choice) onChoose(choice);
    },
    title: t('chat.attachTitle'),
    actions: [
      action('camera', 'photo_camera', t('chat.attachCamera')),
      action('library', 'photo_library', t('chat.attachLibrary')),
      action('file', 'folder_open', t('chat.attachFile')),
    ],
  };
  return {
    open: () => {
      chosen.current = null;
      setOpenedAs(ownForm);
    },
    menu: isCompact ? (
      <ActionSheetModal {...menu} cancelLabel={t('common:cancel')} />
    ) : (
      <AnchoredMenu
        {...menu}
        anchor={{ ref: anchor }}
        placement="bottom-start"
        testID="conversation-attach-menu"
      />
    ),
  };
}

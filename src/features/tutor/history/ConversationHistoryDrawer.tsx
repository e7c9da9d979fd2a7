import { type Href, useRouter } from 'expo-router';
import { type DrawerContentComponentProps, useDrawerStatus } from 'expo-router/drawer';
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { useFocusInside } from '@/platform/focusInside/useFocusInside';
import { groupProps } from '@/platform/groupName/groupProps';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useAfterClosing } from '@/ui/surfaces/useAfterClosing';

import { useConversationStore } from '../stores/conversationStore';
import { ConversationHistoryList } from './ConversationHistoryList';

/** A little longer than the drawer moves. */
const CLOSING_MS = 400;

/** Counts how often the drawer was opened; nothing before the first time. */
function useOpenings(isOpen: boolean): number | undefined {
  const [{ openings, wasOpen }, setSeen] = useState({ openings: 0, wasOpen: false });
  if (isOpen !== wasOpen) setSeen({ openings: openings + (isOpen ? 1 : 0), wasOpen: isOpen });
  return openings || undefined;
}

/** The closed drawer only lies beside the window, where the keyboard would still reach it. */
function useInSight(isOpen: boolean): boolean {
  const [isGone, setGone] = useState(true);
  if (isOpen && isGone) setGone(false);
  useAfterClosing(isOpen, CLOSING_MS, () => setGone(true));
  return !isGone;
}

/** The conversations in narrow windows. */
export function ConversationHistoryDrawer({ navigation }: Pick<DrawerContentComponentProps, 'navigation'>) {
  const { t } = useTranslation('conversation');
  const router = useRouter();
  const isOpen = useDrawerStatus() === 'open';
  const refreshKey = useOpenings(isOpen);
  const isInSight = useInSight(isOpen);
  const { left } = useSafeAreaInsets();
  const drawer = useRef<View>(null);
  useFocusInside(drawer, isOpen);
  const close = () => navigation.closeDrawer();
  useBackHandler(isOpen, close);

  /** Browsers would come back to an open drawer if the next page came before it has closed. */
  const nextPage = useRef<Href | null>(null);
  useAfterClosing(isOpen, 0, () => {
    if (nextPage.current) router.push(nextPage.current);
    nextPage.current = null;
  });
  const goTo = (page: Href) => () => {
    nextPage.current = page;
    close();
  };
  const { loadConversation, newConversation } = useConversationStore.getState();
  if (refreshKey === undefined) return null;
  return (
    <View
      ref={drawer}
      {...groupProps(t('history.title'))}
      style={{ flex: 1, paddingLeft: left, display: isInSight ? 'flex' : 'none' }}
    >
      <ConversationHistoryList
        refreshKey={refreshKey}
        onSelect={(id) => {
          loadConversation(id);
          close();
        }}
        onNew={() => {
          newConversation();
          close();
        }}
        onOpenManager={goTo('/conversation-custom-themes')}
        onOpenSettings={goTo('/conversation-settings')}
      />
    </View>
  );
}

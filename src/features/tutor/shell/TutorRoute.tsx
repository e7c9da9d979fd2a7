import { useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import type { DrawerNavigationProp } from 'expo-router/drawer';
import type { ParamListBase } from 'expo-router/react-navigation';
import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { SubpageTopBar } from '@/shell/chrome/SubpageTopBar';
import { firstParam, type RouteParams } from '@/shell/routing/routeQuery';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { ErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { ListDetailFrame } from '@/ui/layout/listDetail';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CameraDialog } from '../attachments/CameraDialog';
import { ConversationHistoryList } from '../history/ConversationHistoryList';
import type { ConversationChatProps } from '../session/types';
import { useConversationStore } from '../stores/conversationStore';
import { ConversationLoadingBody } from './ConversationLoadingBody';
import { loadedConversationChat, preloadConversationChat } from './preloadConversationChat';
import { promptProps, tutorInitialPrompt } from './tutorPrompt';

const CHAT_TOP_INSET = 8;

const useDrawer = () => useNavigation<DrawerNavigationProp<ParamListBase>>('/tutor');

/**
 * Keeps the address at the conversation that a wide window shows. Narrow ones leave it alone, but for a word that was
 * asked about: reloading the page would ask again. Another word, looked up in the chat itself, begins another conversation.
 */
function useFollowedConversation(isSplit: boolean, conversationId: string | null, asked: string | null) {
  const router = useRouter();
  const activeId = useConversationStore((state) => state.activeConversationId);
  const [seen, setSeen] = useState({ asked, firstId: activeId, leftId: null as string | null });
  const [isFollowing, setFollowing] = useState(false);
  if (asked !== null && asked !== seen.asked) {
    setSeen({ asked, firstId: activeId, leftId: activeId });
    setFollowing(false);
  } else if (!isFollowing && activeId !== seen.firstId) {
    // Until then the chat hasn't looked at the address itself.
    setFollowing(true);
  }
  useEffect(() => {
    // The chat sends its first message only where there is none yet.
    if (seen.leftId !== null) useConversationStore.getState().newConversation();
  }, [seen]);

  const mayFollow = isFollowing && (isSplit || (activeId !== null && asked !== null));
  const isElsewhere = mayFollow && activeId !== conversationId;
  useEffect(() => {
    if (!isElsewhere) return;
    router.setParams({
      conversationId: activeId ?? undefined,
      word: undefined,
      thai: undefined,
      wordId: undefined,
      translation: undefined,
      ipa: undefined,
      ask: undefined,
    });
  }, [isElsewhere, activeId, router]);
}

/** The tutor: the chat, and in wide windows the history beside it. */
export function TutorRoute() {
  const params = useLocalSearchParams() as RouteParams;
  const locale = useLocaleStore((state) => state.locale);
  const isSplit = useListDetailSplit();
  const drawer = useDrawer();
  const conversationId = firstParam(params.conversationId) || undefined;
  const prompt = tutorInitialPrompt(params, locale);
  useFollowedConversation(isSplit, conversationId ?? null, prompt?.mode === 'send' ? prompt.key : null);
  useEffect(() => {
    if (isSplit) drawer.closeDrawer();
  }, [isSplit, drawer]);

  return (
    <>
      <ListDetailFrame
        testID="tutor"
        split={isSplit}
        narrow="detail"
        header={
          <SubpageTopBar
            mode="detail"
            title="Tiko"
            testID="tutor-header"
            right={isSplit ? undefined : <ConversationHistoryButton onPress={() => drawer.openDrawer()} />}
          />
        }
        list={<HistoryPane />}
        detail={
          <ErrorBoundary>
            <LoadedChat
              contentTopInset={CHAT_TOP_INSET}
              initialConversationId={conversationId}
              {...promptProps(prompt)}
            />
          </ErrorBoundary>
        }
      />
      <CameraDialog />
    </>
  );
}

function HistoryPane() {
  const router = useRouter();
  const historyRevision = useConversationStore((state) => state.historyRevision);
  const { loadConversation, newConversation } = useConversationStore.getState();
  return (
    <ConversationHistoryList
      inPane
      refreshKey={historyRevision}
      onSelect={loadConversation}
      onNew={newConversation}
      onOpenManager={() => router.push('/conversation-custom-themes')}
      onOpenSettings={() => router.push('/conversation-settings')}
    />
  );
}

export function ConversationHistoryButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('conversation');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID="conversation-history-button"
      accessibilityLabel={t('history.title')}
      onPress={onPress}
    >
      <VelmarionIcon name="history" size={20} color={surface.icon} accessibilityLabel="" />
    </RoundButton>
  );
}

/** A failure goes to the error boundary, whose retry begins anew. */
function LoadedChat(props: ConversationChatProps) {
  const [part, setPart] = useState(loadedConversationChat);
  const [failure, setFailure] = useState<Error | null>(null);
  useEffect(() => {
    if (!part) preloadConversationChat().then(setPart, setFailure);
  }, [part]);
  if (failure) throw failure;
  return part ? <part.ConversationChat {...props} /> : <ConversationLoadingBody />;
}

import { useChat } from '@ai-sdk/react';
import { useFocusEffect, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'zustand';

import { useAppReturn } from '@/platform/appState/useAppReturn';
import { useStableCallback } from '@/platform/useStableCallback';
import { useScreenFocused } from '@/ui/layout/screenFocus';

import { fetchCustomScenarios } from '../api';
import { useCustomThemeFavoritesStore } from '../scenarios/customThemeFavoritesStore';
import { PROMPT_SEED_STYLES } from '../scenarios/promptSeeds';
import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import { useConversationStore } from '../stores/conversationStore';
import type { ConversationMessage, CustomScenario } from '../types';
import { type ConversationSessionCore, createConversationSession } from './conversationSession';
import type { ConversationChatProps, ConversationSession } from './types';
import { useVoiceMessages } from './useVoiceMessages';

const UPDATE_INTERVAL_MS = 50;

/** Does what the history, the topics and the route ask of the chat. */
function useWishes(session: ConversationSessionCore, initialConversationId: string | undefined) {
  const router = useRouter();
  const pending = useConversationStore((state) => state.pending);
  const hasOpened = useRef(false);

  useEffect(() => {
    const { conversationId } = session.store.getState();
    // The route may only repeat what the chat shows already.
    if (initialConversationId && !(hasOpened.current && initialConversationId === conversationId)) {
      void session.openConversation(initialConversationId);
    } else {
      useConversationStore.getState().setActiveConversationId(conversationId);
    }
    hasOpened.current = true;
  }, [session, initialConversationId]);

  useEffect(() => {
    if (!pending) return;
    useConversationStore.getState().consumePending();
    if (pending.type === 'load') void session.openConversation(pending.id);
    else if (pending.type === 'openSeedManager') router.push('/conversation-custom-themes');
    else if (pending.type === 'prefillInput') session.prefill(pending.text);
    else session.newConversation();
  }, [session, pending, router]);
}

/** The learner's favourite topics, read anew whenever the chat comes into view. */
function useCustomSeeds(): CustomScenario[] {
  const [scenarios, setScenarios] = useState<CustomScenario[]>([]);
  const favoriteIds = useCustomThemeFavoritesStore((state) => state.favoriteIds);
  const readScenarios = useStableCallback(() => {
    fetchCustomScenarios().then(setScenarios, (error: unknown) => {
      console.warn('[ConversationChat] Failed to load custom topics', error);
    });
  });
  useFocusEffect(readScenarios);
  return scenarios.filter(({ id }) => favoriteIds.includes(id));
}

interface StartingPrompts extends ConversationChatProps {
  canSend: boolean;
  send: (text: string) => void;
  prefill: (text: string) => void;
}

function useStartingPrompts({ canSend, send, prefill, ...prompts }: StartingPrompts) {
  const { initialPrompt, initialPromptKey, initialDraftPrompt, initialDraftPromptKey } = prompts;
  const sentKey = useRef<string>(undefined);
  const draftKey = useRef<string>(undefined);
  const sendOnce = useEffectEvent((text: string, key: string) => {
    if (key === sentKey.current) return;
    sentKey.current = key;
    send(text);
  });
  useEffect(() => {
    if (canSend && initialPrompt && initialPromptKey) sendOnce(initialPrompt, initialPromptKey);
  }, [canSend, initialPrompt, initialPromptKey]);

  const prefillOnce = useEffectEvent((text: string, key: string) => {
    if (key === draftKey.current) return;
    draftKey.current = key;
    prefill(text);
  });
  useEffect(() => {
    if (initialDraftPrompt && initialDraftPromptKey) prefillOnce(initialDraftPrompt, initialDraftPromptKey);
  }, [initialDraftPrompt, initialDraftPromptKey]);
}

/** Rises whenever an empty chat comes into view: the learner can begin to type. */
function useFocusComposerKey(isInviting: boolean): number {
  const [{ key, wasInviting }, setSeen] = useState({ key: 0, wasInviting: false });
  if (isInviting !== wasInviting) setSeen({ key: key + (isInviting ? 1 : 0), wasInviting: isInviting });
  return key;
}

/** The working part of the chat: what it shows and does, for one mounted screen. */
export function useConversationSession(props: ConversationChatProps): ConversationSession {
  const { initialConversationId } = props;
  const [session] = useState(() => createConversationSession(Boolean(initialConversationId)));
  const { messages, status } = useChat({ chat: session.chat, experimental_throttle: UPDATE_INTERVAL_MS });
  const { isOpening, isAskingConsent, autoplayMessageId, prefill } = useStore(session.store);
  const { attachment, uploading } = useStore(session.attachments.store);
  const isFocused = useScreenFocused();
  const isBusy = status === 'submitted' || status === 'streaming' || isOpening;
  const isEmpty = messages.length === 0;

  useEffect(() => {
    session.open();
    return session.close;
  }, [session]);
  useAppReturn(session.catchUp);
  useWishes(session, initialConversationId);

  const send = (text: string) => session.sendText(text, initialConversationId !== undefined);
  useStartingPrompts({ ...props, canSend: isEmpty && !isBusy, send, prefill: session.prefill });
  const { isRecording, isVoiceBusy, toggleRecording } = useVoiceMessages({
    isBusy,
    onRecorded: session.sendRecording,
  });
  const isInviting = isFocused && !initialConversationId && isEmpty && !isAskingConsent && !isOpening;

  return {
    messages: messages as ConversationMessage[],
    isBusy,
    isOpening,
    autoplayMessageId,
    readingAloud: isRecording || isVoiceBusy ? 'never' : isFocused ? 'now' : 'later',
    prefill,
    focusComposerKey: useFocusComposerKey(isInviting),
    send,
    isRecording,
    isVoiceBusy,
    toggleRecording,
    pendingImage: attachment?.kind === 'image' ? attachment : null,
    pendingFile: attachment?.kind === 'file' ? attachment.ref : null,
    isUploadingImage: uploading === 'image',
    isUploadingFile: uploading === 'file',
    attach: (choice) => void session.attachments.attach(choice),
    attachLibraryPhoto: (uri) => void session.attachments.attachLibraryPhoto(uri),
    removeImage: () => session.attachments.remove('image'),
    removeFile: () => session.attachments.remove('file'),
    customSeeds: useCustomSeeds(),
    chooseSeed(text, group) {
      if (group) useConversationSettingsStore.getState().setStyle(PROMPT_SEED_STYLES[group]);
      session.prefill(text);
    },
  };
}

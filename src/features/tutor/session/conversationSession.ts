import { Chat } from '@ai-sdk/react';
import type { UIMessage } from 'ai';
import { router } from 'expo-router';
import { createStore } from 'zustand/vanilla';

import i18n from '@/locales/i18n';
import { getLocale } from '@/locales/localeStore';
import { announce } from '@/platform/announce/announce';
import { createLatest } from '@/platform/latest';
import { whenRestored } from '@/platform/persistedStorage';
import { createAiChatTransport } from '@/services/aiChatTransport';
import { aiFetch } from '@/services/aiFetch';
import { notifyUnauthorized } from '@/services/apiClient';
import type { RecordingResult } from '@/services/audio/useRecorder';
import { answerInTime } from '@/services/sendRequest';
import {
  captureError,
  trackConversationEnded,
  trackConversationMessageSent,
  trackConversationPageLoaded,
  trackConversationStarted,
} from '@/services/telemetry';
import { requestConsent } from '@/stores/aiConsentStore';
import { showToast } from '@/stores/toastStore';

import { asAgentMessages, hasAssistantEnrichment } from '../agentMessages';
import { fetchConversationMessages } from '../api';
import { type ComposerAttachment, createComposerAttachment } from '../attachments/composerAttachment';
import { filePartOf } from '../attachments/fileReferences';
import { normalizeAssistantThaiText } from '../messages/assistantText';
import { useConversationSettingsStore } from '../stores/conversationSettingsStore';
import { useConversationStore } from '../stores/conversationStore';
import type {
  ConversationChatRequest,
  ConversationFilePart,
  ConversationFileRef,
  ConversationMessage,
  ConversationMetadata,
  ConversationSendFields,
} from '../types';
import { ConversationChatError, readChatError } from './chatError';

const CHAT_PATH = '/api/ai/conversation/chat';
const CONVERSATION_GONE = 'CONVERSATION_NOT_FOUND';
const CATCH_UP_MS = 5000;
/** The server says what the learner can do about them. */
const EXPLAINED_CODES = ['AI_LOCKED_LEARN_WORDS', 'STORAGE_FULL', CONVERSATION_GONE];

interface SessionState {
  /** Null in a new conversation, until its first reply begins. */
  conversationId: string | null;
  isOpening: boolean;
  isAskingConsent: boolean;
  autoplayMessageId: string | null;
  prefill: { text: string; key: number };
}

interface Draft {
  text: string;
  attachment: ComposerAttachment | null;
}

interface Send {
  message: { text: string; files: ConversationFilePart[]; metadata?: ConversationMetadata };
  fields: ConversationSendFields;
  /** What returns to the composer when the message doesn't get through. A recording has none. */
  draft: Draft | null;
  /** Sent once more, after the learner's consent. */
  isRetry: boolean;
}

const fileFields = ({ fileKey, mediaType, fileName, fileSize }: ConversationFileRef) => ({
  fileKey,
  fileMediaType: mediaType,
  fileName,
  fileSize,
});

function writeMessage(text: string, attachment: ComposerAttachment | null): Send {
  const draft = { text, attachment };
  if (!attachment) {
    return { message: { text, files: [] }, fields: { userMessage: text }, draft, isRetry: false };
  }
  const { kind, ref } = attachment;
  const fileSelected = i18n.t('conversation:chat.fileSelected');
  const [shown, sent] =
    kind === 'file' ? [fileSelected, fileSelected] : [i18n.t('conversation:chat.imageSelected'), 'image'];
  return {
    message: { text: text || shown, files: [filePartOf(ref)], metadata: { fileSize: ref.fileSize } },
    fields: { userMessage: text || sent, ...fileFields(ref) },
    draft,
    isRetry: false,
  };
}

function writeVoiceMessage({ audioData, format }: RecordingResult): Send {
  const mediaType = `audio/${format}`;
  const url = `data:${mediaType};base64,${audioData}`;
  return {
    message: {
      text: i18n.t('conversation:chat.voiceInput'),
      files: [{ type: 'file', mediaType, url }],
      metadata: { audioUrl: url, isVoice: true },
    },
    fields: { userMessage: 'voice', audioData, audioFormat: format },
    draft: null,
    isRetry: false,
  };
}

/** What screen readers say of a reply once it is complete. */
const textOf = ({ parts }: ConversationMessage) =>
  parts
    .map((part) => (part.type === 'text' ? normalizeAssistantThaiText(part.text) : ''))
    .join(' ')
    .trim();

function failureMessage({ code, serverMessage }: Partial<ConversationChatError>): string {
  if (code && EXPLAINED_CODES.includes(code) && serverMessage) return serverMessage;
  const key = code === 'CONVERSATION_FULL' ? 'conversationFull' : 'serverError';
  return i18n.t(`conversation:errors.${key}`);
}

/**
 * The chat of one mounted screen. It holds one conversation at a time, stored by the server. `isOpening` says that
 * a stored one comes first.
 */
export function createConversationSession(isOpening = false) {
  const store = createStore<SessionState>(() => ({
    conversationId: null,
    isOpening,
    isAskingConsent: false,
    autoplayMessageId: null,
    prefill: { text: '', key: 0 },
  }));
  const attachments = createComposerAttachment();
  const openings = createLatest();
  const reloads = createLatest();
  /** The history learns of a new conversation at once, and of its title after the first reply. */
  let untitledId: string | null = null;
  let lastSend: Send | null = null;
  /** A message in the list that the server never got. */
  let undeliveredId: string | null = null;
  /** The last reply broke off, and the whole of it couldn't be had yet. */
  let isCutOff = false;
  let catchUpTimer: ReturnType<typeof setTimeout>;
  let sendCount = 0;
  let openedAt = 0;
  let isClosed = false;

  const chat = new Chat<UIMessage<ConversationMetadata>>({
    id: 'mobile-conversation',
    transport: createAiChatTransport(
      CHAT_PATH,
      ({ body }) => requestOf(body as ConversationSendFields),
      sendChat,
    ),
    onFinish({ isAbort, isError, isDisconnect }) {
      if (isAbort || isClosed) return;
      // The login page of a hotspot answers as well, but begins no reply.
      const isAnswered = listed().at(-1)?.role !== 'user';
      if (isError || isDisconnect || !isAnswered) void handleFailure(chat.error);
      else {
        announce(textOf(listed().at(-1)!));
        void reloadReply();
      }
    },
  });
  const isReplying = () => chat.status === 'submitted' || chat.status === 'streaming';
  const showMessages = (messages: ConversationMessage[]) => {
    undeliveredId = null;
    isCutOff = false;
    chat.messages = messages as typeof chat.messages;
  };

  async function requestOf(fields: ConversationSendFields): Promise<ConversationChatRequest> {
    await whenRestored(useConversationSettingsStore);
    const { style, velmarionMemoryEnabled } = useConversationSettingsStore.getState();
    return {
      ...fields,
      conversationId: store.getState().conversationId ?? undefined,
      locale: getLocale(),
      mode: 'agent',
      style,
      memoryEnabled: velmarionMemoryEnabled,
    };
  }

  async function sendChat(address: string, options: RequestInit): Promise<Response> {
    const response = await answerInTime((signal) => aiFetch(address, { ...options, signal }), {
      signal: options.signal,
      bytesSent: String(options.body).length,
    });
    const id = response.headers.get('X-Conversation-Id');
    if (id && id !== store.getState().conversationId && !options.signal?.aborted) {
      setConversation(id);
      untitledId = id;
      useConversationStore.getState().bumpHistory();
    }
    if (response.ok) return response;
    throw await readChatError(response);
  }

  function setConversation(conversationId: string | null): void {
    store.setState({ conversationId });
    useConversationStore.getState().setActiveConversationId(conversationId);
  }

  /** The translations and the sound of a reply come with the stored conversation. */
  async function reloadReply(): Promise<boolean> {
    const { conversationId } = store.getState();
    if (conversationId === null) return false;
    if (untitledId === conversationId) {
      untitledId = null;
      useConversationStore.getState().bumpHistory();
    }
    const signal = reloads.begin();
    try {
      const messages = asAgentMessages((await fetchConversationMessages(conversationId)) ?? []);
      if (signal.aborted) return true;
      if (messages.length === 0) return false;
      showMessages(messages);
      const reply = messages.at(-1)!;
      // One without Thai has nothing to read, and an older one was heard before.
      if (hasAssistantEnrichment(reply)) store.setState({ autoplayMessageId: reply.id });
      return reply.role !== 'user';
    } catch (error) {
      console.warn('[ConversationChat] enrichment refetch failed', error);
      return false;
    }
  }

  /** The learner may have gone on with it in another tab or on another device. */
  async function catchUp(): Promise<void> {
    const { conversationId } = store.getState();
    if (conversationId === null || isReplying() || undeliveredId) return;
    const stored = await fetchConversationMessages(conversationId).catch(() => undefined);
    const messages = asAgentMessages(stored ?? []);
    const isSame = store.getState().conversationId === conversationId && !store.getState().isOpening;
    if (isClosed || !isSame || isReplying() || undeliveredId) return;
    if (messages.length > listed().length || (isCutOff && messages.length > 0)) showMessages(messages);
  }

  /** The rest of a reply comes as soon as the connection is back. */
  function catchUpSoon(): void {
    clearTimeout(catchUpTimer);
    catchUpTimer = setTimeout(async () => {
      await catchUp();
      if (isCutOff && !isClosed) catchUpSoon();
    }, CATCH_UP_MS);
  }

  function deliver(send: Send): void {
    // What is being reloaded lacks this message.
    reloads.cancel();
    if (undeliveredId) showMessages(listed().filter(({ id }) => id !== undeliveredId));
    lastSend = send;
    void chat.sendMessage(send.message, { body: send.fields });
  }
  const listed = () => chat.messages as ConversationMessage[];

  async function handleFailure(error: Error | undefined): Promise<void> {
    const problem: Partial<ConversationChatError> = error instanceof ConversationChatError ? error : {};
    const isConsentMissing = problem.status === 451 || problem.code === 'AI_CONSENT_REQUIRED';
    if (isConsentMissing && problem.status !== 401) return askForConsent();

    const last = listed().at(-1);
    if (problem.code === CONVERSATION_GONE) {
      // Deleted in another tab or on another device: the message begins a new one.
      leaveConversation(null);
      restoreDraft(lastSend);
    } else if (last?.role === 'user') {
      undeliveredId = last.id;
      restoreDraft(lastSend);
    } else if (last) {
      // It broke off, but the server has the whole of it.
      if (await reloadReply()) return;
      isCutOff = true;
      catchUpSoon();
    }
    if (problem.status === 401) {
      notifyUnauthorized();
      router.replace('/(auth)/login');
    } else showToast(failureMessage(problem), 'error');
  }

  async function askForConsent(): Promise<void> {
    const send = lastSend;
    lastSend = null;
    if (!send) return;
    if (listed().at(-1)?.role === 'user') showMessages(listed().slice(0, -1));
    if (send.isRetry) {
      showToast(i18n.t('conversation:errors.consentNotApplied'), 'error');
      return restoreDraft(send);
    }
    store.setState({ isAskingConsent: true });
    const hasConsented = await requestConsent();
    if (isClosed) return;
    if (hasConsented) deliver({ ...send, isRetry: true });
    else restoreDraft(send);
    store.setState({ isAskingConsent: false });
  }

  function prefill(text: string): void {
    store.setState((state) => ({ prefill: { text, key: state.prefill.key + 1 } }));
  }

  function restoreDraft(send: Send | null): void {
    if (!send?.draft) return;
    prefill(send.draft.text);
    attachments.restore(send.draft.attachment);
  }

  /** Lets go of the conversation in sight. What is still under way for it must not reach the next one. */
  function leaveConversation(nextId: string | null): void {
    void chat.stop();
    reloads.cancel();
    attachments.clear();
    showMessages([]);
    store.setState({ autoplayMessageId: null });
    setConversation(nextId);
  }

  return {
    store,
    chat,
    attachments,
    prefill,
    catchUp,

    sendText(typed: string, isResumed: boolean) {
      const { attachment, uploading } = attachments.store.getState();
      const text = typed.trim();
      if (uploading || isReplying() || store.getState().isOpening || !(text || attachment)) return;
      const { conversationId } = store.getState();
      const inputType = attachment?.kind ?? 'text';
      if (sendCount === 0) trackConversationStarted({ conversationId, inputType, isResumed });
      sendCount++;
      trackConversationMessageSent({ conversationId, inputType, messageLength: text.length });
      attachments.restore(null);
      deliver(writeMessage(text, attachment));
    },
    sendRecording(recording: RecordingResult) {
      deliver(writeVoiceMessage(recording));
    },

    async openConversation(id: string) {
      const signal = openings.begin();
      leaveConversation(id);
      store.setState({ isOpening: true });
      try {
        const messages = asAgentMessages((await fetchConversationMessages(id)) ?? []);
        if (signal.aborted) return;
        showMessages(messages);
      } catch (error) {
        if (signal.aborted) return;
        showToast(i18n.t('conversation:history.loadFailed'), 'error');
        captureError(error, 'api', { source: 'conversation_load' });
      }
      store.setState({ isOpening: false });
    },
    newConversation() {
      openings.cancel();
      leaveConversation(null);
      store.setState({ isOpening: false });
    },

    open() {
      openedAt = Date.now();
      // A topic may change them.
      void whenRestored(useConversationSettingsStore);
      trackConversationPageLoaded();
    },
    close() {
      isClosed = true;
      clearTimeout(catchUpTimer);
      void chat.stop();
      openings.cancel();
      reloads.cancel();
      attachments.clear();
      trackConversationEnded({
        conversationId: store.getState().conversationId,
        messageCount: sendCount,
        durationSeconds: Math.round((Date.now() - openedAt) / 1000),
        reason: 'unmount',
      });
    },
  };
}

export type ConversationSessionCore = ReturnType<typeof createConversationSession>;

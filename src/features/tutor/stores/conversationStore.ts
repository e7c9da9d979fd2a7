import { create } from 'zustand';

import { userChangeSlot } from '@/stores/userChange';

export type ConversationPendingAction =
  | { type: 'load'; id: string }
  | { type: 'new' }
  | { type: 'openSeedManager' }
  | { type: 'prefillInput'; text: string };

interface ConversationState {
  /** What the chat shows; null for a new conversation that the server doesn't know yet. */
  activeConversationId: string | null;
  /** A wish to the chat, which may stand elsewhere. A later wish replaces one that wasn't heard yet. */
  pending: ConversationPendingAction | null;
  /** Grows whenever the history is to be read again. */
  historyRevision: number;
}

interface ConversationActions {
  setActiveConversationId(id: string | null): void;
  loadConversation(id: string): void;
  newConversation(): void;
  openSeedManager(): void;
  prefillInput(text: string): void;
  consumePending(): void;
  bumpHistory(): void;
}

const EMPTY: ConversationState = { activeConversationId: null, pending: null, historyRevision: 0 };

/** Between the chat and the screens around it. */
export const useConversationStore = create<ConversationState & ConversationActions>()((set) => ({
  ...EMPTY,
  setActiveConversationId: (activeConversationId) => set({ activeConversationId }),
  loadConversation: (id) => set({ pending: { type: 'load', id } }),
  newConversation: () => set({ pending: { type: 'new' } }),
  openSeedManager: () => set({ pending: { type: 'openSeedManager' } }),
  prefillInput: (text) => set({ pending: { type: 'prefillInput', text } }),
  consumePending: () => set({ pending: null }),
  bumpHistory: () => set(({ historyRevision }) => ({ historyRevision: historyRevision + 1 })),
}));

userChangeSlot.add(() => useConversationStore.setState(EMPTY));

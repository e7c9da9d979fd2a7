import { useRef, useState } from 'react';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { asyncStorage } from '@/platform/persistedStorage';
import { apiClient, tokenBridge } from '@/services/apiClient';

const CONSENT_PATH = '/api/user/ai-consent';

const NO_CONSENT = {
  /** The user agreed that AI may process their content. */
  hasConsent: false,
  consentedAt: null as string | null,
  /** A consent request to the server is under way. */
  isLoading: false,
  /** A question waits for the app's one consent dialog. */
  consentRequired: false,
};

/** Tells later whether the same person is still signed in: a late reply belongs to the one who asked. */
function rememberSession(): () => boolean {
  const token = tokenBridge.get();
  return () => tokenBridge.get() === token;
}

type AiConsentState = typeof NO_CONSENT & {
  fetchConsent(): Promise<void>;
  /** Answers whether the server took it. */
  grantConsent(): Promise<boolean>;
  revokeConsent(): Promise<boolean>;
  clear(): void;
};

export const useAiConsentStore = create<AiConsentState>()(
  persist(
    (set, get) => {
      /** Rises with every change that the server has taken: a look at the consent from before tells nothing new. */
      let changes = 0;

      async function change(
        send: () => Promise<{ success?: boolean }>,
        outcome: () => Pick<AiConsentState, 'hasConsent' | 'consentedAt'>,
      ): Promise<boolean> {
        if (get().isLoading) return false;
        set({ isLoading: true });
        const isSameSession = rememberSession();
        try {
          const { success } = await send();
          if (success === true && isSameSession()) {
            changes++;
            set(outcome());
          }
          return success === true;
        } catch {
          return false;
        } finally {
          set({ isLoading: false });
        }
      }

      return {
        ...NO_CONSENT,
        async fetchConsent() {
          set({ isLoading: true });
          const changesBefore = changes;
          const isSameSession = rememberSession();
          try {
            const { success, data } = await apiClient.get<{
              success: boolean;
              data: { consented: boolean; consentedAt: string | null };
            }>(CONSENT_PATH);
            if (success === true && isSameSession() && changes === changesBefore) {
              set({ hasConsent: data.consented, consentedAt: data.consentedAt });
            }
          } catch {
            // The last known consent stands.
          }
          set({ isLoading: false });
        },
        grantConsent: () =>
          change(
            () => apiClient.post(CONSENT_PATH, { consent: true }),
            () => ({ hasConsent: true, consentedAt: new Date().toISOString() }),
          ),
        revokeConsent: () =>
          change(
            () => apiClient.delete(CONSENT_PATH),
            () => ({ hasConsent: false, consentedAt: null }),
          ),
        clear() {
          set(NO_CONSENT);
          // Whoever was asked is gone, and the dialog would stay over the sign-in page.
          answerWaiters(false);
        },
      };
    },
    {
      name: 'ai-consent-store',
      storage: asyncStorage,
      partialize: ({ hasConsent, consentedAt }) => ({ hasConsent, consentedAt }),
    },
  ),
);

/** Those who wait for the dialog: its one answer is for all of them. */
let waiters: ((consented: boolean) => void)[] = [];

function waitForAnswer(): Promise<boolean> {
  return new Promise((resolve) => waiters.push(resolve));
}

function answerWaiters(consented: boolean): void {
  const answered = waiters;
  waiters = [];
  for (const resolve of answered) resolve(consented);
}

/** Asks the user through the app's consent dialog, after the server refused a request for want of consent. */
export function requestConsent(): Promise<boolean> {
  dismissKeyboard();
  useAiConsentStore.setState({
    hasConsent: false,
    consentedAt: null,
    isLoading: false,
    consentRequired: true,
  });
  return waitForAnswer();
}

/** What the consent dialog needs. The app holds one instance, in its global overlay. */
export function useAiConsent() {
  const hasConsent = useAiConsentStore((state) => state.hasConsent);
  const [modalVisible, setModalVisible] = useState(false);
  const isGranting = useRef(false);

  function ensureConsent(): Promise<boolean> {
    if (useAiConsentStore.getState().hasConsent) return Promise.resolve(true);
    dismissKeyboard();
    setModalVisible(true);
    return waitForAnswer().finally(() => setModalVisible(false));
  }

  async function handleAccept(): Promise<void> {
    // The store refuses a second grant at once, which would answer "no" while the first is on its way.
    if (isGranting.current) return;
    isGranting.current = true;
    // So would a look at the consent that has begun since the question.
    useAiConsentStore.setState({ isLoading: false });
    const consented = await useAiConsentStore.getState().grantConsent();
    isGranting.current = false;
    answerWaiters(consented);
  }

  return { hasConsent, ensureConsent, modalVisible, handleAccept, handleDecline: () => answerWaiters(false) };
}

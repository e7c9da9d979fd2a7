/**
 * The China edition's agreement to its terms and privacy policy: once at the first launch, again after a change of the
 * policy, and in every launch before anything is sent to sign in. The global edition never asks.
 */
import type { TFunction } from 'i18next';
import { useEffect, useSyncExternalStore } from 'react';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

import { i18n } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { asyncStorage } from '@/platform/persistedStorage';
import { captureError } from '@/services/telemetry';
import { appAlert } from '@/ui/dialog/appAlert';

export const CN_PRIVACY_CONSENT_VERSION = 2;

interface StoredConsent {
  /** The user has agreed at least once. */
  launchAccepted: boolean;
  /** The version of the policy that they last agreed to; 0 for none. */
  consentVersion: number;
}

export interface PrivacyConsentState extends StoredConsent {
  /** Agreed for signing in during this launch. */
  accepted: boolean;
  /** The new policy has been put off during this launch. */
  policyUpdateDeclined: boolean;
  toggle: () => void;
  accept: () => void;
  acceptLaunch: () => void;
  acceptPolicyUpdate: () => void;
  declinePolicyUpdate: () => void;
}

const AGREED: StoredConsent = { launchAccepted: true, consentVersion: CN_PRIVACY_CONSENT_VERSION };

let hydrationFailure: { error: unknown } | null = null;
const hydrationErrorListeners = new Set<(error: unknown) => void>();

function reportHydrationFailure(error: unknown): void {
  hydrationFailure = { error };
  hydrationErrorListeners.forEach((listener) => listener(error));
}

/** A listener that comes after the failure hears of it at once. */
export function subscribePrivacyConsentHydrationError(listener: (error: unknown) => void): () => void {
  hydrationErrorListeners.add(listener);
  if (hydrationFailure) listener(hydrationFailure.error);
  return () => void hydrationErrorListeners.delete(listener);
}

/** Earlier versions agreed to an earlier policy; the first one knew only one kind of agreement. */
export function convertStoredConsent(stored: unknown, version: number): StoredConsent {
  const { accepted, launchAccepted } = (stored ?? {}) as { accepted?: unknown; launchAccepted?: unknown };
  const agreed = (version === 0 ? accepted : launchAccepted) === true;
  return { launchAccepted: agreed, consentVersion: agreed ? 1 : 0 };
}

export const usePrivacyConsentStore = create<PrivacyConsentState>()(
  persist(
    (set, get) => ({
      launchAccepted: false,
      consentVersion: 0,
      accepted: false,
      policyUpdateDeclined: false,
      toggle: () => (get().accepted ? set({ accepted: false }) : get().accept()),
      accept: () => set({ accepted: true, ...AGREED }),
      acceptLaunch: () => set(AGREED),
      acceptPolicyUpdate: () => set({ consentVersion: CN_PRIVACY_CONSENT_VERSION }),
      declinePolicyUpdate: () => set({ policyUpdateDeclined: true }),
    }),
    {
      name: 'cn-privacy-consent',
      version: 2,
      storage: asyncStorage,
      partialize: ({ launchAccepted, consentVersion }): StoredConsent => ({ launchAccepted, consentVersion }),
      migrate: convertStoredConsent,
      onRehydrateStorage: () => (_state, error) => {
        if (error) reportHydrationFailure(error);
      },
    },
  ),
);

const isHydrationOver = () => usePrivacyConsentStore.persist.hasHydrated() || hydrationFailure !== null;

function subscribeHydrationEnd(listener: () => void): () => void {
  const stopWaiting = usePrivacyConsentStore.persist.onFinishHydration(listener);
  const stopListening = subscribePrivacyConsentHydrationError(listener);
  return () => {
    stopWaiting();
    stopListening();
  };
}

/** True once it is known what the user agreed to earlier, or that this can't be read. */
export function usePrivacyConsentHydrated(): boolean {
  useEffect(
    () =>
      subscribePrivacyConsentHydrationError((error) =>
        captureError(error, 'runtime', { scope: 'cn-privacy-consent-hydrate' }),
      ),
    [],
  );
  return useSyncExternalStore(subscribeHydrationEnd, isHydrationOver, isHydrationOver);
}

const isConsentMissing = () => isCnRegion() && !usePrivacyConsentStore.getState().accepted;

interface PrivacyConsentFailure {
  success: false;
  errorType: 'UNKNOWN_ERROR';
  error: string;
}

/** What a sign-in service answers, without sending anything, while the user hasn't agreed. */
export function getPrivacyConsentError(): PrivacyConsentFailure | null {
  if (!isConsentMissing()) return null;
  return {
    success: false,
    errorType: 'UNKNOWN_ERROR',
    error: i18n.t('auth:authErrors.privacyConsentRequired'),
  };
}

/** Asks for the agreement where it is missing; false means: don't go on. */
export function confirmCnPrivacyConsent(t: TFunction<'auth'>): Promise<boolean> {
  if (!isConsentMissing()) return Promise.resolve(true);
  return new Promise((resolve) => {
    const agree = () => {
      usePrivacyConsentStore.getState().accept();
      resolve(true);
    };
    const refuse = () => resolve(false);
    appAlert(
      t('cnAuth.consentDialog.title'),
      t('cnAuth.consentDialog.message'),
      [
        { text: t('cnAuth.consentDialog.cancel'), style: 'cancel', onPress: refuse },
        { text: t('cnAuth.consentDialog.agree'), onPress: agree },
      ],
      { cancelable: true, onDismiss: refuse },
    );
  });
}

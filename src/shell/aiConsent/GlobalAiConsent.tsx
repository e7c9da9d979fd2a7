import { lazy, Suspense, useEffect, useEffectEvent } from 'react';

import { downloadPart } from '@/platform/downloadPart';
import { useAiConsent, useAiConsentStore } from '@/stores/aiConsentStore';
import { useArrivingSheets } from '@/ui/sheet/ArrivingSheet';

import { preloadSlot } from '../slots';

const loadModal = () => downloadPart(() => import('./AiConsentModal'));
preloadSlot.add(loadModal);

const AiConsentModal = lazy(async () => ({ default: (await loadModal()).AiConsentModal }));

/** Asks for the user's consent as soon as the server has refused a request for want of it. */
export function GlobalAiConsent() {
  const consentRequired = useAiConsentStore((state) => state.consentRequired);
  const { ensureConsent, modalVisible, handleAccept, handleDecline } = useAiConsent();
  const isSheetArriving = useArrivingSheets((count) => count > 0);
  const ask = useEffectEvent(ensureConsent);

  useEffect(() => {
    if (!consentRequired) return;
    let replaced = false;
    ask()
      .catch((error) => {
        console.warn('[GlobalAiConsent] ensureConsent failed:', String(error).slice(0, 100));
      })
      .finally(() => {
        if (!replaced) useAiConsentStore.setState({ consentRequired: false });
      });
    return () => {
      replaced = true;
    };
  }, [consentRequired]);

  return (
    modalVisible &&
    !isSheetArriving && (
      <Suspense>
        <AiConsentModal visible onAccept={handleAccept} onDecline={handleDecline} />
      </Suspense>
    )
  );
}

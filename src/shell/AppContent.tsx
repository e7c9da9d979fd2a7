import { useEffect } from 'react';

import { CnLaunchPrivacyDialog } from '@/auth/CnPrivacyDialogs';
import { subscribeAppState } from '@/platform/appState/appState';
import { whenIdle } from '@/platform/whenIdle';
import { audioLogger } from '@/services/telemetry';
import { OverlayErrorBoundary } from '@/ui/layout/ErrorBoundary';

import { GlobalAiConsent } from './GlobalAiConsent';
import { NetworkIndicator } from './NetworkIndicator';
import { RootNavigator } from './RootNavigator';
import { globalOverlaySlot } from './slots';

async function prepareAudioCache() {
  try {
    const { audioCache } = await import('@/services/audio/audioCache');
    await audioCache.ensureReady();
  } catch (error) {
    audioLogger.warn('Audio cache init failed on startup', { error: String(error) });
  }
}

async function warmUpAudio() {
  try {
    const { audioService } = await import('@/services/audio/audioService');
    await audioService.warmup();
  } catch (error) {
    audioLogger.warn('Audio warmup failed on app resume', { error: String(error) });
  }
}

function useReadyAudio() {
  useEffect(() => whenIdle(() => void prepareAudioCache()), []);
  useEffect(
    () =>
      subscribeAppState((state) => {
        if (state === 'active') void warmUpAudio();
      }),
    [],
  );
}

/** The screens and what lies over them. */
export function AppContent() {
  useReadyAudio();
  const featureOverlays = globalOverlaySlot.useEntries();
  return (
    <>
      <OverlayErrorBoundary name="NetworkIndicator">
        <NetworkIndicator />
      </OverlayErrorBoundary>
      <OverlayErrorBoundary name="GlobalAiConsent">
        <GlobalAiConsent />
      </OverlayErrorBoundary>
      <RootNavigator />
      <OverlayErrorBoundary name="CnLaunchPrivacyDialog">
        <CnLaunchPrivacyDialog suspended={false} />
      </OverlayErrorBoundary>
      {featureOverlays.map(({ name, Component }) => (
        <OverlayErrorBoundary key={name} name={name}>
          <Component />
        </OverlayErrorBoundary>
      ))}
    </>
  );
}

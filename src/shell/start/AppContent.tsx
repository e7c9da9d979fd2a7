import { useEffect } from 'react';

import { CnLaunchPrivacyDialog } from '@/auth/privacy/CnPrivacyDialogs';
import { useLocaleStore } from '@/locales/localeStore';
import { useAppReturn } from '@/platform/appState/useAppReturn';
import { mayLoseAudioSession } from '@/platform/audioPlayer/losesSession';
import { whenIdle } from '@/platform/whenIdle';
import { setOnClientUpdateRequired } from '@/services/apiClient';
import { audioLogger } from '@/services/telemetry';
import { OverlayErrorBoundary } from '@/ui/layout/ErrorBoundary';

import { GlobalAiConsent } from '../aiConsent/GlobalAiConsent';
import { useAppVersionCheck } from '../appVersion/AppVersionProvider';
import { UpdateModal } from '../appVersion/UpdateModal';
import { globalOverlaySlot } from '../slots';
import { OtaCriticalDialog } from '../updates/OtaCriticalDialog';
import { useOTAUpdates } from '../updates/useOTAUpdates';
import { NetworkIndicator } from './NetworkIndicator';
import { RootNavigator } from './RootNavigator';

async function prepareAudioCache() {
  try {
    const { audioCache } = await import('@/services/audio/audioCache');
    await audioCache.ensureReady();
  } catch (error) {
    audioLogger.warn('Audio cache init failed on startup', { error: String(error) });
  }
}

/** Ends what sounds. */
async function warmUpAudio() {
  if (!mayLoseAudioSession()) return;
  try {
    const { audioService } = await import('@/services/audio/audioService');
    await audioService.warmup();
  } catch (error) {
    audioLogger.warn('Audio warmup failed on app resume', { error: String(error) });
  }
}

function useReadyAudio() {
  useEffect(() => whenIdle(() => void prepareAudioCache()), []);
  useAppReturn(warmUpAudio);
}

/** The version check, which any refused request may turn into a demand. */
function useUpdateDialog() {
  const version = useAppVersionCheck();
  const { status, storeUrl, reportClientUpdateRequired } = version;
  useEffect(() => {
    setOnClientUpdateRequired(reportClientUpdateRequired);
    return () => setOnClientUpdateRequired(null);
  }, [reportClientUpdateRequired]);
  // An offer without a way to the store is of no use.
  const variant = status === 'force' || (status === 'soft' && storeUrl !== '') ? status : null;
  return { ...version, variant };
}

/** The screens and what lies over them. An update dialog goes before a restart, and both before the privacy dialog. */
export function AppContent() {
  useReadyAudio();
  const { criticalPending, restart } = useOTAUpdates();
  const update = useUpdateDialog();
  const language = useLocaleStore((state) => state.locale);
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
        <CnLaunchPrivacyDialog suspended={update.variant !== null || criticalPending} />
      </OverlayErrorBoundary>
      {update.variant && (
        <OverlayErrorBoundary name="UpdateModal">
          <UpdateModal
            variant={update.variant}
            storeUrl={update.storeUrl}
            changelog={update.changelog?.[language]}
            onDismiss={update.dismissSoft}
            configError={update.configError}
            retrying={update.checking}
            onRetry={update.retryUpdateConfig}
          />
        </OverlayErrorBoundary>
      )}
      {criticalPending && !update.variant && (
        <OverlayErrorBoundary name="OtaCriticalDialog">
          <OtaCriticalDialog onRestart={restart} />
        </OverlayErrorBoundary>
      )}
      {featureOverlays.map(({ name, Component }) => (
        <OverlayErrorBoundary key={name} name={name}>
          <Component />
        </OverlayErrorBoundary>
      ))}
    </>
  );
}

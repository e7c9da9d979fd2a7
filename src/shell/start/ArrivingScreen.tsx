import { router } from 'expo-router';
import { useEffect, useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { retryDownloads, useHasFailedDownloads } from '@/platform/failedDownloads';
import { TextLink } from '@/ui/buttons/TextLink';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

/** A screen that is nearly there comes without a flash of something else. */
const QUIET_MS = 250;
/** Layout, screen and texts of a page may come one after the other. */
const SHORT_GAP_MS = 500;
let lastShown = -Infinity;
const isGoingOn = () => performance.now() - lastShown < SHORT_GAP_MS;
const noteShown = () => void (lastShown = performance.now());

/** A press on Retry shows for so long, though without a connection the attempt fails at once. */
const SHORTEST_ATTEMPT_MS = 1000;

/**
 * In browsers each screen is a download of its own. This stands in its place until it is here. The router takes it under
 * this name, see metro.config.js.
 */
export function SuspenseFallback() {
  const { t } = useTranslation('common');
  const hasFailed = useHasFailedDownloads();
  const isStill = useReducedMotionFlag();
  const [attempt, setAttempt] = useState(0);
  const [phase, setPhase] = useState<'quiet' | 'trying' | 'settled'>(() =>
    isGoingOn() ? 'settled' : 'quiet',
  );

  useEffect(() => {
    const timer = setTimeout(() => setPhase('settled'), attempt === 0 ? QUIET_MS : SHORTEST_ATTEMPT_MS);
    return () => clearTimeout(timer);
  }, [attempt]);

  const isShown = phase !== 'quiet';
  useEffect(() => (isShown ? noteShown : undefined), [isShown]);

  if (!isShown) return null;
  if (phase === 'trying' || !hasFailed) {
    const loading = <LoadingState testID="screen-arriving" />;
    if (isStill) return loading;
    // The mascot can't move yet: its animation comes after the screen.
    return (
      <PulsingView dimmedTo={0.35} durationMs={600} style={{ flex: 1 }}>
        {loading}
      </PulsingView>
    );
  }

  const retry = () => {
    setPhase('trying');
    setAttempt(attempt + 1);
    retryDownloads();
  };
  return (
    <ErrorState
      testID="screen-missing"
      title={t('networkConnectionFailed')}
      description={t('networkCheckRetry')}
      onRetry={retry}
      action={router.canGoBack() && <TextLink onPress={() => router.back()}>{t('back')}</TextLink>}
    />
  );
}

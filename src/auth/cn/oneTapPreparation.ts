/** Finds out whether the phone's own number can sign in on this device, and makes the carrier's kit ready for it. */
import { isCnRegion } from '@/platform/appRegion';
import { failureCode, failureMessage } from '@/platform/failures';
import { VelmarionNumberAuth } from '@/platform/numberAuth/numberAuth';
import { withTimeout } from '@/platform/withTimeout';
import { ApiError, apiClient } from '@/services/apiClient';
import { authLogger, trackAuthOneTapUnavailable } from '@/services/telemetry';

import { CN_PRIVACY_CONSENT_VERSION, usePrivacyConsentStore } from '../privacy/privacyConsent';

const CONFIG_PATH = '/api/auth/phone-one-tap/config?platform=android';
/**
 * Each step has its own limit, so the two kit steps take up to 10 s together, on top of the config
 * request. The prelogin is not waited for.
 */
const INIT_TIMEOUT_MS = 5_000;
const CHECK_ENV_TIMEOUT_MS = 5_000;
const PRELOGIN_TIMEOUT_MS = 5_000;

type Reason = 'platform' | 'consent' | 'config' | 'init' | 'env';

type OneTapAvailability = { available: true } | { available: false; reason: Reason; code?: string };

/**
 * Set only after every step succeeded and not taken back here, so later calls skip all checks, the
 * one for consent included.
 */
let prepared = false;
let running: Promise<OneTapAvailability> | null = null;
/**
 * Each reason is tracked once for as long as the module lives, however often callers try again.
 */
const reportedReasons = new Set<Reason>();

/** Callers at the same time share one preparation; a failed one is begun anew by the next caller. */
export function preparePhoneOneTap(): Promise<OneTapAvailability> {
  if (prepared) return Promise.resolve({ available: true });
  // The callback of `finally` runs after the assignment even when `prepare` ends at once, so
  // `running` can't be left holding a finished promise.
  running ??= prepare().finally(() => {
    running = null;
  });
  return running;
}

/**
 * The order matters: region and consent are checked locally first, so without consent neither the
 * config request nor the carrier's kit is touched. The secret from the config is needed for
 * `init`, which comes before `checkEnv`.
 */
async function prepare(): Promise<OneTapAvailability> {
  const startedAt = performance.now();
  const elapsed = () => Math.round(performance.now() - startedAt);
  if (!isCnRegion()) return unavailable('platform');
  // Consent to an older version counts as none.
  if (usePrivacyConsentStore.getState().consentVersion < CN_PRIVACY_CONSENT_VERSION) {
    return unavailable('consent');
  }

  let config: { available: boolean; secret: string };
  try {
    config = await apiClient.get(CONFIG_PATH);
  } catch (failure) {
    // Only an answer from the server has a status: a 503 is passed on as HTTP_503, while a failure
    // of another kind gives no code.
    const status = failure instanceof ApiError ? failure.status : undefined;
    authLogger.warn('Phone one-tap config request failed', {
      status,
      error: failureMessage(failure),
      durationMs: elapsed(),
    });
    return unavailable('config', status === undefined ? undefined : `HTTP_${status}`);
  }
  if (!config.available) {
    authLogger.info('Phone one-tap disabled by server');
    return unavailable('config');
  }

  try {
    await withTimeout(
      VelmarionNumberAuth.init(config.secret),
      INIT_TIMEOUT_MS,
      timeoutError('ERR_INIT_TIMEOUT'),
    );
  } catch (failure) {
    const code = failureCode(failure);
    authLogger.error('Phone one-tap SDK init failed', { code, error: failureMessage(failure) });
    // Only our own timeout is named in the result; other codes of the kit go to the log.
    return unavailable('init', code === 'ERR_INIT_TIMEOUT' ? code : undefined);
  }

  try {
    const checking = VelmarionNumberAuth.checkEnv();
    const { available, code } = await withTimeout(
      checking,
      CHECK_ENV_TIMEOUT_MS,
      timeoutError('ERR_CHECK_ENV_TIMEOUT'),
    );
    if (!available) {
      authLogger.info('Phone one-tap environment unsupported', { code });
      return unavailable('env', code);
    }
  } catch (failure) {
    const code = failureCode(failure);
    authLogger.error('Phone one-tap checkEnv failed', { code });
    return unavailable('env', code);
  }

  prepared = true;
  // Not awaited, as it only warms up the page. It catches its own failures, so neither the result
  // nor `prepared` depends on it.
  void preloadPage();
  authLogger.info('Phone one-tap available', { platform: 'android', durationMs: elapsed() });
  return { available: true };
}

async function preloadPage(): Promise<void> {
  try {
    const { ok, code } = await VelmarionNumberAuth.prelogin(PRELOGIN_TIMEOUT_MS);
    authLogger.info('Phone one-tap prelogin finished', { ok, code });
  } catch (failure) {
    authLogger.warn('Phone one-tap prelogin failed', { error: failureMessage(failure) });
  }
}

function unavailable(reason: Reason, code?: string): OneTapAvailability {
  // Before the stored consent is read, its absence means nothing.
  const isKnown = reason !== 'consent' || usePrivacyConsentStore.persist.hasHydrated();
  // A wrong platform is not tracked. A missing consent is tracked only once the store has been
  // read, and is not marked as reported before that, so a later call can still do it.
  if (reason !== 'platform' && isKnown && !reportedReasons.has(reason)) {
    reportedReasons.add(reason);
    trackAuthOneTapUnavailable(reason, code);
  }
  return { available: false, reason, ...(code && { code }) };
}

/**
 * Puts the code on the error as a property too, because the handlers above read it from there to
 * tell a timeout from other failures.
 */
function timeoutError(code: string): () => Error {
  return () => Object.assign(new Error(code), { code });
}

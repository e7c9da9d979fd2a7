import { useEffect, useEffectEvent } from 'react';

import { i18n, loadTexts } from '@/locales/i18n';
import type { ScriptUpdate } from '@/platform/updates/types';
import { downloadUpdate, reloadApp, useUpdateState } from '@/platform/updates/updates';
import { trackCustomEvent } from '@/services/telemetry';
import { markReload } from '@/services/telemetry/perfMonitor';
import { showToast, type ToastAction } from '@/stores/toastStore';

const TOAST_MS = 5000;

/** The makers mark updates that can't wait for the next start. */
export function isCriticalUpdate(update: ScriptUpdate | undefined): boolean {
  const manifest = update?.manifest as { extra?: { critical?: unknown } | null } | null | undefined;
  return manifest?.extra?.critical === true;
}

const filledText = (value: unknown) => (typeof value === 'string' && value !== '' ? value : null);

export function describeOtaError(error: unknown): string {
  if (error instanceof Error) return error.message;
  if (typeof error !== 'object' || error === null) return String(error);
  const { message, code, name } = error as Record<string, unknown>;
  const [messageText, codeText] = [filledText(message), filledText(code)];
  if (messageText) return codeText ? `${messageText} [${codeText}]` : messageText;
  if (codeText) return `code: ${codeText}`;
  return filledText(name) ?? toJson(error);
}

function toJson(value: object): string {
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    return String(value);
  }
}

type OtaText = 'restartFailed' | 'downloadFailed' | 'updateUnavailable' | 'readyRestart';

/** The settings' texts may not be here yet, and the whole app must not wait for them. */
async function showOtaToast(key: OtaText, action: ToastAction, onPress?: () => void): Promise<void> {
  await loadTexts('settings');
  showToast(i18n.t(`settings:ota.${key}`), action, { duration: TOAST_MS, onPress });
}

async function restart(): Promise<void> {
  try {
    await markReload();
  } catch (error) {
    console.warn('[OTA] Heartbeat before reload failed:', error);
  }
  try {
    await reloadApp();
  } catch (error) {
    console.warn('[OTA] Reload failed:', error);
    void showOtaToast('restartFailed', 'error');
  }
}

const startRestart = () => void restart();

/** Downloads what the update service finds and offers to restart into it. Called once by the app. */
export function useOTAUpdates(): { criticalPending: boolean; restart: () => void } {
  const { isUpdateAvailable, isUpdatePending, availableUpdate, downloadedUpdate, checkError } =
    useUpdateState();
  const criticalPending = isUpdatePending && isCriticalUpdate(downloadedUpdate);

  const report = useEffectEvent((event: string, error: unknown) => {
    const update = availableUpdate ?? downloadedUpdate;
    trackCustomEvent(event, {
      update_id: update?.updateId ?? null,
      critical: isCriticalUpdate(update),
      error: describeOtaError(error),
    });
  });

  const download = useEffectEvent(async (warning: string, onFailure: () => void) => {
    try {
      await downloadUpdate();
    } catch (error) {
      console.warn(warning, error);
      report('ota_download_failed', error);
      onFailure();
    }
  });

  useEffect(() => {
    if (checkError) report('ota_check_failed', checkError);
  }, [checkError]);
  useEffect(() => {
    if (!isUpdateAvailable) return;
    const giveUp = () => void showOtaToast('updateUnavailable', 'error');
    const retry = () => void download('[OTA] Retry also failed:', giveUp);
    void download('[OTA] Download failed:', () => void showOtaToast('downloadFailed', 'error', retry));
  }, [isUpdateAvailable]);
  useEffect(() => {
    if (isUpdatePending && !criticalPending) void showOtaToast('readyRestart', 'success', startRestart);
  }, [isUpdatePending, criticalPending]);

  return { criticalPending, restart: startRestart };
}

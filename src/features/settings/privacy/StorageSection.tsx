import { useFocusEffect } from 'expo-router';
import { useState } from 'react';

import { useTranslation } from '@/locales/i18n';
import { failureText } from '@/platform/failures';
import { useStableCallback } from '@/platform/useStableCallback';
import { audioService } from '@/services/audio/audioService';
import { audioLogger } from '@/services/telemetry';
import { useToast } from '@/stores/toastStore';
import { ConfirmModal } from '@/ui/dialog/ConfirmModal';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import { formatCacheSize } from './formatCacheSize';

const LOGGED_LENGTH = 120;

/** The sounds that were kept on the device. */
export function StorageSection() {
  const { t } = useTranslation(['settings', 'common']);
  const { size, clearing, asking, setAsking, confirmClear } = useAudioCache();
  return (
    <>
      <SheetSection title={t('settings:storageSection')} testID="settings-storage-card">
        <SettingsRow
          testID="settings-clear-audio-cache"
          icon="delete_outline"
          title={t('settings:clearAudioCache')}
          trailing="value"
          value={size === null ? undefined : formatCacheSize(size)}
          disabled={clearing}
          onPress={() => setAsking(true)}
        />
      </SheetSection>
      <ConfirmModal
        visible={asking}
        icon="delete_outline"
        title={t('settings:clearAudioCacheConfirmTitle')}
        message={t('settings:clearAudioCacheConfirmMessage')}
        confirmLabel={t('settings:clearAudioCacheConfirmLabel')}
        cancelLabel={t('common:cancel')}
        loading={clearing}
        onConfirm={() => void confirmClear()}
        onCancel={() => setAsking(false)}
      />
    </>
  );
}

function useAudioCache() {
  const { t } = useTranslation('settings');
  const toast = useToast();
  const [size, setSize] = useState<number | null>(null);
  const [asking, setAsking] = useState(false);
  const [clearing, setClearing] = useState(false);

  async function readSize(): Promise<void> {
    try {
      setSize(await audioService.getCacheSizeBytes());
    } catch (error) {
      audioLogger.error('Failed to read audio cache size', { error: failureText(error, LOGGED_LENGTH) });
    }
  }
  const readOnFocus = useStableCallback(() => void readSize());
  useFocusEffect(readOnFocus);

  async function confirmClear(): Promise<void> {
    setClearing(true);
    try {
      await audioService.clearCache();
    } catch (error) {
      audioLogger.error('Failed to clear audio cache', { error: failureText(error, LOGGED_LENGTH) });
      toast.show(t('clearAudioCacheFailed'), 'error');
      setClearing(false);
      return;
    }
    setClearing(false);
    setAsking(false);
    toast.show(t('clearAudioCacheDone'));
    await readSize();
  }

  return { size, clearing, asking, setAsking, confirmClear };
}

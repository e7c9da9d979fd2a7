/** Asks before something is deleted for good. */
import type { TFunction } from 'i18next';

import { showToast } from '@/stores/toastStore';
import { appAlert } from '@/ui/dialog/appAlert';

import { deleteCapEntry } from '../api';
import { announceCapGalleryRemoval } from '../captureMemory';
import type { CapEntry } from '../types';

interface DestructiveQuestion {
  title: string;
  message: string;
  cancelLabel: string;
  confirmLabel: string;
  failureTitle: string;
  failureMessage: string;
  onConfirm: () => Promise<void>;
}

const FAILURE_TOAST_MS = 4000;

/** A failure is told in a toast and goes no further. */
export function confirmDestructive(question: DestructiveQuestion): void {
  const { title, message, cancelLabel, confirmLabel, failureTitle, failureMessage, onConfirm } = question;
  async function run() {
    try {
      await onConfirm();
    } catch (error) {
      console.warn('[confirmDestructive] action failed:', title, error);
      showToast(`${failureTitle} ${failureMessage}`, 'error', { duration: FAILURE_TOAST_MS });
    }
  }
  appAlert(
    title,
    message,
    [
      { text: cancelLabel, style: 'cancel' },
      { text: confirmLabel, style: 'destructive', onPress: () => void run() },
    ],
    { cancelable: true },
  );
}

type Translate = TFunction<['cap', 'common']>;

export function confirmDeleteCapEntry(
  { id, globalWord }: CapEntry,
  t: Translate,
  onDeleted?: () => void,
): void {
  confirmDestructive({
    title: t('cap:gallery.deleteTitle'),
    message: t('cap:gallery.deleteMessage', { word: globalWord.thai }),
    cancelLabel: t('cap:gallery.cancel'),
    confirmLabel: t('cap:gallery.delete'),
    failureTitle: t('cap:gallery.deleteFailedTitle'),
    failureMessage: t('cap:gallery.deleteFailedMessage'),
    async onConfirm() {
      await deleteCapEntry(id);
      announceCapGalleryRemoval({ kind: 'entry', id });
      onDeleted?.();
    },
  });
}

export function confirmDeleteLensCapture(t: Translate, onConfirm: () => Promise<void>): void {
  confirmDestructive({
    title: t('cap:lens.history.deleteTitle'),
    message: t('cap:lens.history.deleteMessage'),
    cancelLabel: t('common:cancel'),
    confirmLabel: t('common:delete'),
    failureTitle: t('cap:gallery.deleteFailedTitle'),
    failureMessage: t('common:networkCheckRetry'),
    onConfirm,
  });
}

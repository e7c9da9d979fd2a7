/*
 * Asks the user to confirm that two accounts be merged after a phone number turned out to belong
 * to another one. It shows facts about that other account, says which of the two is kept and warns
 * that the step is final. The dialog holds no state: the parent decides when it is visible, runs
 * the merge on confirmation and passes progress and errors back in. While a merge runs, the ways
 * out that are wired up here are closed.
 */
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { PhoneMergeOffer } from './accountMerge';
import { formatPublicId } from './publicId';

interface PhoneMergeDialogProps {
  visible: boolean;
  /**
   * The account that already has the number. Its phone arrives masked and is shown as it comes.
   */
  target: PhoneMergeOffer['target'];
  /**
   * Picks the sentence on the outcome: 'target' keeps the other account, 'current' the signed-in
   * one.
   */
  keep: PhoneMergeOffer['keep'];
  /** A merge runs. */
  busy: boolean;
  /**
   * Text that is ready to show, from a merge that failed while the offer still stands; null draws
   * nothing.
   */
  error: string | null;
  onConfirm: () => void;
  onCancel: () => void;
}

export function PhoneMergeDialog(props: PhoneMergeDialogProps) {
  const { visible, target, keep, busy, error, onConfirm, onCancel } = props;
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  const displayLocale = useDisplayLocale();
  // The date is in the device's time zone, so 2026-01-02T00:00:00Z reads as 1 January west of
  // Greenwich.
  const joined = new Date(target.createdAt).toLocaleDateString(displayLocale);
  const text = { fontSize: 15, lineHeight: 22 };
  return (
    <DialogShell
      visible={visible}
      testID="phone-otp-merge-dialog"
      onRequestClose={() => {
        // A close request from the system has no disabled state of its own, so it is dropped here
        // during a merge. The backdrop and the cancel button are switched off by the same flag.
        if (!busy) onCancel();
      }}
      dismissOnBackdrop={!busy}
      footer={
        <>
          <PrimaryButton
            tone="primary"
            testID="phone-otp-merge-confirm"
            disabled={busy}
            loading={busy}
            onPress={onConfirm}
          >
            {t('phoneOtp.merge.confirm')}
          </PrimaryButton>
          <DialogSecondaryButton testID="phone-otp-merge-cancel" disabled={busy} onPress={onCancel}>
            {t('phoneOtp.merge.cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogHeader icon="warning" tone="warning" title={t('phoneOtp.merge.title')} />
      <View style={{ marginTop: 12, gap: 12 }}>
        <View>
          {target.publicId && (
            <Fact label={t('phoneOtp.merge.idLabel')} value={formatPublicId(target.publicId)} />
          )}
          <Fact label={t('phoneOtp.merge.phoneLabel')} value={target.maskedPhone} />
          <Fact label={t('phoneOtp.merge.createdAtLabel')} value={joined} />
        </View>
        <Text style={[text, { color: surface.mutedText }]}>
          {keep === 'target' ? t('phoneOtp.merge.keepTarget') : t('phoneOtp.merge.keepCurrent')}
        </Text>
        <Text style={[text, { fontWeight: '600', color: surface.dangerText }]}>
          {t('phoneOtp.merge.irreversible')}
        </Text>
        {error && (
          <Text testID="phone-otp-merge-error" style={[text, { color: surface.dangerText }]}>
            {error}
          </Text>
        )}
      </View>
    </DialogShell>
  );
}

function Fact({ label, value }: { label: string; value: string }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ fontSize: 15, lineHeight: 24, color: surface.text }}>
      {label}
      {'  '}
      {value}
    </Text>
  );
}

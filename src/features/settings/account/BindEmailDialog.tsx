import { View } from 'react-native';

import { AuthEmailField } from '@/auth/forms/AuthTextField';
import { CenteredLink } from '@/auth/forms/CenteredLink';
import { CODE_LENGTH } from '@/auth/forms/emailCodes';
import { OtpInput } from '@/auth/forms/OtpInput';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { useEmailBinding } from './useEmailBinding';

type Binding = ReturnType<typeof useEmailBinding>;

/** Stands only while it is open, so it begins anew each time. */
export function BindEmailDialog({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation(['settings', 'common']);
  const binding = useEmailBinding(onClose);
  const { step, address, busy, error } = binding;
  const description =
    step === 'request'
      ? t('settings:account.bindEmail.dialogDescription')
      : `${t('settings:account.bindEmail.codeSentTo')} ${address}`;
  const close = () => {
    if (!busy) onClose();
  };
  return (
    <DialogShell
      visible
      keyboardAware
      testID="bind-email-dialog"
      onRequestClose={close}
      footer={
        <>
          {step === 'request' ? <RequestButtons {...binding} /> : <EnterButtons {...binding} />}
          <DialogSecondaryButton disabled={busy} onPress={close}>
            {t('common:cancel')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="email"
          title={t('settings:account.bindEmail.dialogTitle')}
          description={description}
        />
      </DialogScroll>
      {/* What scrolls would cut the ring around the focused field. */}
      <View style={{ marginTop: 20, gap: 12 }}>
        {step === 'request' ? <AddressField {...binding} /> : <CodeField {...binding} />}
        {error !== null && <ErrorBox>{error}</ErrorBox>}
      </View>
    </DialogShell>
  );
}

function AddressField({ address, setAddress, busy, sendBindEmailOtp }: Binding) {
  const { t } = useTranslation('settings');
  return (
    <AuthEmailField
      testID="bind-email-input"
      label={t('account.bindEmail.emailLabel')}
      placeholder={t('account.bindEmail.emailPlaceholder')}
      editable={!busy}
      value={address}
      onChangeText={setAddress}
      onSubmitEditing={() => void sendBindEmailOtp()}
    />
  );
}

function CodeField({ code, setCode, busy, verifyBindEmailOtp }: Binding) {
  return (
    <View testID="bind-email-otp">
      <OtpInput
        idPrefix="bind-email-otp"
        length={CODE_LENGTH}
        value={code}
        onChange={setCode}
        onComplete={(complete) => void verifyBindEmailOtp(complete)}
        disabled={busy}
      />
    </View>
  );
}

function RequestButtons({ address, busy, sendBindEmailOtp }: Binding) {
  const { t } = useTranslation('settings');
  return (
    <PrimaryButton
      tone="primary"
      testID="bind-email-send"
      accessibilityLabel={busy ? t('account.bindEmail.sending') : t('account.bindEmail.sendCode')}
      disabled={address.trim() === ''}
      loading={busy}
      onPress={() => void sendBindEmailOtp()}
    >
      {t('account.bindEmail.sendCode')}
    </PrimaryButton>
  );
}

function EnterButtons({ code, busy, secondsToResend, sendBindEmailOtp, verifyBindEmailOtp }: Binding) {
  const { t } = useTranslation('settings');
  return (
    <>
      <PrimaryButton
        tone="primary"
        testID="bind-email-verify"
        disabled={code.length !== CODE_LENGTH}
        loading={busy}
        onPress={() => void verifyBindEmailOtp()}
      >
        {t('account.bindEmail.verifyButton')}
      </PrimaryButton>
      <CenteredLink
        testID="bind-email-resend"
        disabled={busy || secondsToResend > 0}
        onPress={() => void sendBindEmailOtp()}
      >
        {secondsToResend > 0
          ? t('account.bindEmail.resendCountdown', { seconds: secondsToResend })
          : t('account.bindEmail.resend')}
      </CenteredLink>
    </>
  );
}

function ErrorBox({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <View style={{ padding: 12, borderRadius: 12, backgroundColor: surface.dangerBackground }}>
      <Text accessibilityRole="alert" style={{ fontSize: 13, lineHeight: 18, color: surface.dangerText }}>
        {children}
      </Text>
    </View>
  );
}

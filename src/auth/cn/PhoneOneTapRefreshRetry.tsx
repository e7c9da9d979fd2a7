/*
 * Shows a failure banner and a button that tries once more to fetch the session. The parent owns
 * the retry and its progress, so the same view serves wherever a one-tap sign-in can end this way.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';

import { AuthBanner } from '../forms/AuthBanner';

interface PhoneOneTapRefreshRetryProps {
  testID: string;
  /**
   * The button has its own id, as the container's id only tells that this state is shown.
   */
  retryTestID: string;
  onRetry: () => void;
  disabled: boolean;
  /**
   * Shows progress on the button but doesn't stand in for disabled, so a caller that wants no
   * second press sets both.
   */
  loading: boolean;
  className?: string;
  /** Between the banner and the button. */
  children?: ReactNode;
}

/** For a sign-in that the server accepted, but whose session didn't arrive. */
export function PhoneOneTapRefreshRetry(props: PhoneOneTapRefreshRetryProps) {
  const { testID, retryTestID, onRetry, disabled, loading, className, children } = props;
  const { t } = useTranslation('auth');
  return (
    <View testID={testID} className={className}>
      <AuthBanner tone="danger" message={t('cnAuth.oneTap.refreshFailed')} />
      {children}
      <PrimaryButton
        tone="primary"
        testID={retryTestID}
        disabled={disabled}
        loading={loading}
        onPress={onRetry}
      >
        {t('phoneOtp.bindRefreshRetry')}
      </PrimaryButton>
    </View>
  );
}

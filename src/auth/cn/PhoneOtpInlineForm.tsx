/*
 * Lays out the phone code form, while the hook behind it holds the state and does the sending,
 * verifying, binding and merging. The component calls that hook once and passes the result to its
 * views, so they act on the same number, code and countdown. The view for typing gives way to a
 * lone retry button when the number has been accepted but the account still has to load. The merge
 * dialog and the captcha are drawn beside either view, so a switch between the two doesn't unmount
 * them.
 */
import type { ReactNode } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AuthBanner } from '../forms/AuthBanner';
import { authAndroidInputStyle, authFieldInputClassName, authFieldSurfaceStyle } from '../forms/fieldStyles';
import { CnPrivacyConsent } from '../privacy/CnPrivacyConsent';
import { PhoneMergeDialog } from './PhoneMergeDialog';
import { type PhoneOtpFormOptions, usePhoneOtpForm } from './usePhoneOtpForm';

export { mapPhoneOtpError } from './phoneOtpErrors';

interface PhoneOtpInlineFormProps extends PhoneOtpFormOptions {
  /** The user typed, or went into a field. */
  onInteract?: () => void;
}

/**
 * Taken from the hook, so the views follow its result without a second list of fields.
 */
type PhoneOtpForm = ReturnType<typeof usePhoneOtpForm>;

/** Signs in with a code by SMS, or binds a number to the signed-in account. */
export function PhoneOtpInlineForm({ onInteract, ...options }: PhoneOtpInlineFormProps) {
  // The only call of the hook. Calling it again in a view would create a second form with its own
  // phone number and countdown.
  const form = usePhoneOtpForm(options);
  // Its presence opens the dialog, so dropping the offer is what closes it. The form's message
  // goes to the dialog as well, because a banner underneath would be covered.
  const { mergeOffer } = form;
  return (
    <>
      {form.needsRefresh ? <RefreshView form={form} /> : <FormView form={form} onInteract={onInteract} />}
      {mergeOffer && (
        <PhoneMergeDialog
          visible
          target={mergeOffer.target}
          keep={mergeOffer.keep}
          busy={form.busy}
          error={form.message}
          onConfirm={form.confirmMerge}
          onCancel={form.cancelMerge}
        />
      )}
      {form.captchaElement}
    </>
  );
}

/**
 * Editing stops while the form is blocked, and the country code is dimmed along with the fields.
 * Return on the keyboard does what the button for that field does: it sends a code from the first
 * and submits from the second. The consent line appears for signing in only, not for binding.
 */
function FormView({ form, onInteract }: { form: PhoneOtpForm; onInteract?: () => void }) {
  const { t } = useTranslation('auth');
  // Once a code has gone out, sent is set, and its again flag chooses between the first banner and
  // the one for a resend. A message can stand beside it.
  const { sent, message } = form;
  return (
    <View testID="phone-otp-inline-form" style={{ gap: 12 }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <CountryCode dimmed={form.blocked} />
        <Field
          testID="phone-otp-inline-phone-input"
          accessibilityLabel={t('phoneOtp.phoneLabel')}
          placeholder={t('phoneOtp.phonePlaceholder')}
          keyboardType="phone-pad"
          autoComplete="tel"
          textContentType="telephoneNumber"
          maxLength={20}
          value={form.phone}
          onChangeText={form.handlePhoneChange}
          onSubmitEditing={form.sendCode}
          onInteract={onInteract}
          editable={!form.blocked}
        />
      </View>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Field
          testID="phone-otp-inline-code-input"
          accessibilityLabel={t('phoneOtp.codePlaceholder')}
          placeholder={t('phoneOtp.codePlaceholder')}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          value={form.code}
          onChangeText={form.changeCode}
          onSubmitEditing={form.submitOtp}
          onInteract={onInteract}
          editable={!form.blocked}
        />
        <SendButton form={form} />
      </View>
      <Banners>
        {sent && (
          <AuthBanner
            tone="success"
            testID="phone-otp-inline-sent-banner"
            message={sent.again ? t('phoneOtp.resentSuccessBanner') : t('phoneOtp.sentSuccessBanner')}
          />
        )}
        {message && <AuthBanner tone="danger" testID="phone-otp-inline-error" message={message} />}
      </Banners>
      <PrimaryButton
        tone="primary"
        testID="phone-otp-inline-submit-button"
        disabled={!form.canSubmit}
        loading={form.submitting}
        onPress={form.submitOtp}
      >
        {form.mode === 'bind' ? t('phoneOtp.bindButton') : t('phoneOtp.signInButton')}
      </PrimaryButton>
      {form.mode === 'login' && <CnPrivacyConsent />}
    </View>
  );
}

/**
 * Sends the first code and later ones. It is narrow on purpose, so the field next to it keeps most
 * of the row.
 */
function SendButton({ form }: { form: PhoneOtpForm }) {
  const { t } = useTranslation('auth');
  const { countdownSeconds: seconds, sent } = form;
  // The countdown comes first: at 60 it reads "Resend in 60s" whether or not the last request
  // succeeded. At 0 it says "Resend code" if a code was sent, otherwise "Get code".
  const label = () => {
    if (seconds > 0) return t('phoneOtp.resendCountdown', { seconds });
    return sent ? t('phoneOtp.resend') : t('phoneOtp.getCode');
  };
  return (
    <View style={{ maxWidth: 140 }}>
      <SecondaryPressable
        size="lg"
        testID="phone-otp-inline-send-button"
        disabled={!form.canSend}
        onPress={form.sendCode}
      >
        {label()}
      </SecondaryPressable>
    </View>
  );
}

/**
 * Replaces the fields, because entering the code again would be of no use once the server has
 * accepted it. The retry only picks up what is left to do after that.
 */
function RefreshView({ form }: { form: PhoneOtpForm }) {
  const { t } = useTranslation('auth');
  return (
    <View testID="phone-otp-inline-bind-refresh-failed">
      {form.message && <AuthBanner tone="danger" message={form.message} />}
      <PrimaryButton
        tone="primary"
        testID="phone-otp-inline-bind-refresh-retry"
        disabled={form.blocked}
        loading={form.busy}
        onPress={form.retryBindRefresh}
      >
        {t('phoneOtp.bindRefreshRetry')}
      </PrimaryButton>
    </View>
  );
}

/** The banners bring a margin of their own, which the form's gap makes up for. */
const Banners = ({ children }: { children: ReactNode }) => (
  <View style={{ marginBottom: -12 }}>{children}</View>
);

interface FieldProps extends TextInputProps {
  onInteract?: () => void;
}

/**
 * Takes editable out of the rest because it sets both the input and the look of its surface;
 * leaving it out would draw the field as disabled. Props set after the spread win, so a caller's
 * own onFocus, className or style has no effect.
 */
function Field({ onInteract, onChangeText, editable, ...input }: FieldProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flex: 1 }}>
      <TextInput
        placeholderTextColor={surface.mutedForeground}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="go"
        {...input}
        editable={editable}
        onFocus={onInteract}
        onChangeText={(text) => {
          // The parent hears of the typing before the form's value changes.
          onInteract?.();
          onChangeText?.(text);
        }}
        className={authFieldInputClassName()}
        // As high as the button beside it, whose countdown may take two lines.
        style={[authAndroidInputStyle, authFieldSurfaceStyle(surface, !editable), { flexGrow: 1 }]}
      />
    </View>
  );
}

/**
 * A label, not an input: the form is for mainland numbers, and 138 0013 8000 becomes
 * +8613800138000.
 */
function CountryCode({ dimmed }: { dimmed: boolean }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={[
        authFieldSurfaceStyle(surface, dimmed),
        { paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center' },
      ]}
    >
      <Text style={{ fontSize: 16, lineHeight: 22, color: surface.text }}>+86</Text>
    </View>
  );
}

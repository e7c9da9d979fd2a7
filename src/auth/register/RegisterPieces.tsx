/** The parts of the registration screen that both editions draw. */
import { useRef } from 'react';
import { View, type TextInput } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { useShortWindow } from '@/ui/layout/contentSize';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { AuthBanner } from '../forms/AuthBanner';
import { AuthEmailField, AuthPasswordField, AuthTextField } from '../forms/AuthTextField';
import { goBackOrToLogin } from '../forms/goToLogin';
import { NEW_PASSWORD_HINTS } from '../forms/newPassword';
import type { Register } from './useRegister';

export function RegisterErrorBanner({ register }: { register: Register }) {
  if (!register.error) return null;
  return <AuthBanner tone="danger" testID="register-error-message" message={register.error} />;
}

interface RegisterFieldsProps {
  register: Register;
  /** By the last field's return key, where nothing else follows before the button. */
  onSubmit?: () => void;
}

export function RegisterFields({ register, onSubmit }: RegisterFieldsProps) {
  const { t } = useTranslation('auth');
  const dense = useShortWindow();
  const emailField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);
  const confirmationField = useRef<TextInput>(null);
  const { form, changeForm, busy } = register;
  const shared = { dense, editable: !busy };
  const goesOn = { returnKeyType: 'next', submitBehavior: 'submit' } as const;
  return (
    <View style={{ gap: dense ? 10 : 16 }}>
      <AuthTextField
        {...shared}
        {...goesOn}
        testID="register-name-input"
        label={t('registerForm.nameLabel')}
        placeholder={t('registerForm.namePlaceholder')}
        value={form.name}
        onChangeText={(name) => changeForm({ name })}
        autoComplete="name"
        textContentType="name"
        onSubmitEditing={() => emailField.current?.focus()}
      />
      <AuthEmailField
        {...shared}
        {...goesOn}
        ref={emailField}
        testID="register-email-input"
        label={t('registerForm.emailLabel')}
        value={form.email}
        onChangeText={(email) => changeForm({ email })}
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <AuthPasswordField
        {...shared}
        {...goesOn}
        {...NEW_PASSWORD_HINTS}
        ref={passwordField}
        testID="register-password-input"
        label={t('registerForm.passwordLabel')}
        placeholder={t('registerForm.passwordPlaceholder')}
        value={form.password}
        onChangeText={(password) => changeForm({ password })}
        onSubmitEditing={() => confirmationField.current?.focus()}
      />
      <AuthPasswordField
        {...shared}
        ref={confirmationField}
        testID="register-confirm-password-input"
        label={t('registerForm.confirmPasswordLabel')}
        placeholder={t('registerForm.confirmPasswordPlaceholder')}
        value={form.confirmation}
        onChangeText={(confirmation) => changeForm({ confirmation })}
        autoComplete="off"
        returnKeyType={onSubmit ? 'go' : 'done'}
        onSubmitEditing={onSubmit}
      />
    </View>
  );
}

export function CreateAccountButton({ register, disabled }: { register: Register; disabled: boolean }) {
  const { t } = useTranslation('auth');
  return (
    <PrimaryButton
      tone="primary"
      testID="register-submit-button"
      disabled={disabled}
      loading={register.busy}
      onPress={register.handleRegister}
    >
      {t('registerForm.createAccountButton')}
    </PrimaryButton>
  );
}

export function SignInLine() {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 }}>
      <Text style={{ fontSize: 14, lineHeight: 20, color: surface.mutedText }}>
        {t('registerForm.hasAccount')}
      </Text>
      <TextLink testID="register-login-link" onPress={goBackOrToLogin}>
        {t('registerForm.loginNow')}
      </TextLink>
    </View>
  );
}

import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { GoogleCancelHint } from '../forms/googleSignInHelp';
import { OrDivider } from '../forms/OrDivider';
import { SmallNote } from '../forms/SmallNote';
import { SocialLoginButton } from '../forms/SocialLoginButton';
import { CreateAccountButton, RegisterErrorBanner, RegisterFields, SignInLine } from './RegisterPieces';
import type { Register } from './useRegister';

export function GlobalRegisterMethods({ register }: { register: Register }) {
  const { t } = useTranslation('auth');
  const { busy } = register;
  return (
    <View>
      <RegisterErrorBanner register={register} />
      <View style={{ gap: 16 }}>
        <RegisterFields register={register} />
        <CreateAccountButton register={register} disabled={busy} />
        <OrDivider>{t('registerForm.orDivider')}</OrDivider>
        <View style={{ flexDirection: 'row', gap: 12 }}>
          {register.appleAvailable && (
            <View style={{ flex: 1 }}>
              <SocialLoginButton
                provider="apple"
                label={t('registerForm.appleRegister')}
                disabled={busy}
                onPress={register.handleAppleRegister}
              />
            </View>
          )}
          <View style={{ flex: 1 }}>
            <SocialLoginButton
              provider="google"
              label={t('registerForm.googleRegister')}
              disabled={busy}
              onPress={register.handleGoogleRegister}
            />
          </View>
        </View>
        {register.showsGoogleCancelHint && (
          <GoogleCancelHint screen="register" disabled={busy} onUseCode={register.goToEmailCode} />
        )}
        <SignInLine />
        {/* The tags mark what the web site links. */}
        <SmallNote>{t('registerForm.agreeToTerms').replace(/<\/?(?:terms|privacy)>/g, '')}</SmallNote>
      </View>
    </View>
  );
}

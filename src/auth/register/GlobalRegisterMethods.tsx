import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';

import { GoogleCancelHint } from '../forms/googleSignInHelp';
import { OrDivider } from '../forms/OrDivider';
import { SmallNote } from '../forms/SmallNote';
import { SocialLoginButton } from '../forms/SocialLoginButton';
import { CreateAccountButton, RegisterErrorBanner, RegisterFields, SignInLine } from './RegisterPieces';
import type { Register } from './useRegister';

const SOCIAL_BUTTON = { flexGrow: 1, flexBasis: 230 };

export function GlobalRegisterMethods({ register }: { register: Register }) {
  const { t } = useTranslation('auth');
  const { busy } = register;
  return (
    <View>
      <RegisterErrorBanner register={register} />
      <View style={{ gap: 16 }}>
        <RegisterFields register={register} onSubmit={register.handleRegister} />
        <CreateAccountButton register={register} disabled={busy} />
        <OrDivider>{t('registerForm.orDivider')}</OrDivider>
        {/* Side by side only where both labels fit on one line. */}
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
          {register.appleAvailable && (
            <View style={SOCIAL_BUTTON}>
              <SocialLoginButton
                provider="apple"
                label={t('registerForm.appleRegister')}
                disabled={busy}
                onPress={register.handleAppleRegister}
              />
            </View>
          )}
          <View style={SOCIAL_BUTTON}>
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

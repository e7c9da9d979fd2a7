import { Redirect, router, Stack, useGlobalSearchParams, useSegments } from 'expo-router';
import { useEffect } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { useAuthStore } from '@/stores/authStore';
import { noHeaderTitle } from '@/ui/header/stackHeaderOptions';
import { nestedStackScreenLayout } from '@/ui/layout/screenColumns';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { requiresPhoneBinding } from './accountService';
import { navigateAfterAuth } from './afterSignIn';
import { backButtonOptions } from './backButton';
import { useSessionArrival } from './sessionArrival';
import { useSession } from './SessionProvider';

const screenLayout = nestedStackScreenLayout('(auth)');

/** The sign-in screens. Signed-in users are led on, in the China edition by way of binding a phone number. */
export function AuthLayout() {
  const { token } = useSession();
  const isSessionLate = useSessionArrival(({ state }) => state === 'late');
  useChinaEditionGate();
  if (token !== null && !isCnRegion()) return <Redirect href="/(tabs)/(home)" />;
  return isSessionLate && token === null ? <LateSession /> : <AuthStack />;
}

/** The sign-in itself went well: only its session is asked for again. */
function LateSession() {
  const { t } = useTranslation('common');
  const { sessionFailed, refetchSession } = useSession();
  if (!sessionFailed) return <LoadingState testID="session-late-loading" />;
  return (
    <ErrorState
      testID="session-late"
      title={t('networkConnectionFailed')}
      description={t('networkCheckRetry')}
      onRetry={() => void refetchSession()}
    />
  );
}

function AuthStack() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <Stack
      screenLayout={screenLayout}
      screenOptions={{
        headerTitle: noHeaderTitle,
        headerShadowVisible: false,
        headerTransparent: true,
        headerStyle: { backgroundColor: 'transparent' },
        headerTintColor: surface.icon,
        ...backButtonOptions(t('back')),
      }}
    >
      <Stack.Screen name="login" options={{ headerShown: false }} />
      <Stack.Screen name="register" />
      <Stack.Screen name="forgot-password" />
      <Stack.Screen name="verify-email-otp" />
      <Stack.Screen name="login-otp" />
      <Stack.Screen name="reset-password-otp" />
      <Stack.Screen
        name="phone-otp"
        options={({ route }) => (asksForNumber(route.params) ? NO_WAY_BACK : {})}
      />
    </Stack>
  );
}

/** The gate would lead back at once, to an empty form. */
const NO_WAY_BACK = { headerLeft: () => null, headerBackVisible: false, gestureEnabled: false };

const asksForNumber = (params?: { mode?: string }) => isCnRegion() && params?.mode === 'bind';

function useChinaEditionGate(): void {
  const { token, isLoading, isUnboundRestoredSession } = useSession();
  const hasUser = useAuthStore((state) => state.user !== null);
  const needsBinding = useAuthStore((state) => requiresPhoneBinding(state.user));
  const isUserLoading = useAuthStore((state) => state.isLoading);
  const segments: string[] = useSegments();
  const isOnPhoneScreen = segments.at(-1) === 'phone-otp';
  const isInAuthGroup = segments[0] === '(auth)';
  const { redirect } = useGlobalSearchParams<{ redirect?: string }>();

  useEffect(() => {
    if (!isCnRegion() || token === null || isLoading || isUserLoading || !hasUser) return;
    if (isUnboundRestoredSession) {
      if (isOnPhoneScreen) router.replace('/(auth)/login');
    } else if (needsBinding) {
      if (!isOnPhoneScreen) router.replace({ pathname: '/(auth)/phone-otp', params: { mode: 'bind' } });
    } else if (isInAuthGroup) {
      navigateAfterAuth(redirect);
    }
  }, [
    token,
    isLoading,
    isUnboundRestoredSession,
    hasUser,
    needsBinding,
    isUserLoading,
    isOnPhoneScreen,
    isInAuthGroup,
    redirect,
  ]);
}

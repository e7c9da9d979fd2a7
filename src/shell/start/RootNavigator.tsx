import { Stack, useNavigationContainerRef } from 'expo-router';
import { type ReactElement, useEffect, useState } from 'react';

import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { authLogger } from '@/services/telemetry';
import { markStartup, startNavigationPerf } from '@/services/telemetry/perfMonitor';
import { setScreenRouteSource } from '@/services/telemetry/screenRoute';
import { useNavigationStore } from '@/stores/navigationStore';
import { immersiveStackHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { ColumnContentAreaOnly } from '@/ui/layout/contentColumns';
import { ScreenErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { isNativeHeaderHostRoute, RootStackScreenColumn } from '@/ui/layout/screenColumns';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** How long the first answer about the session may take before the user is offered to try again. */
const SESSION_RESOLVE_TIMEOUT_MS = 10_000;

type ResolveFailure = 'error' | 'timeout' | null;

function useSessionGate() {
  const { isResolved, sessionFailed, refetchSession } = useSession();
  const [timedOut, setTimedOut] = useState(false);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (isResolved) return;
    const timer = setTimeout(() => setTimedOut(true), SESSION_RESOLVE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isResolved, attempt]);

  let failure: ResolveFailure = null;
  if (!isResolved && sessionFailed) failure = 'error';
  else if (!isResolved && timedOut) failure = 'timeout';

  useEffect(() => {
    if (failure) authLogger.error('Initial session resolution failed', { reason: failure });
  }, [failure]);
  useEffect(() => {
    if (isResolved) markStartup('session');
  }, [isResolved]);

  const retry = () => {
    setTimedOut(false);
    setAttempt((last) => last + 1);
    void refetchSession();
  };
  return { isResolved, failure, retry };
}

function useNavigationTelemetry() {
  const container = useNavigationContainerRef();
  useEffect(() => {
    setScreenRouteSource(container);
    return startNavigationPerf(container);
  }, [container]);
}

/** Holds the screens back until it is known whether somebody is signed in. */
export function RootNavigator() {
  const { t } = useTranslation('common');
  const { isResolved, failure, retry } = useSessionGate();
  useNavigationTelemetry();

  if (isResolved) return <RootStack />;
  if (!failure) return <LoadingState testID="session-resolving" />;
  return (
    <ErrorState
      testID="session-resolve-error"
      title={t('networkConnectionFailed')}
      description={t('networkCheckRetry')}
      onRetry={retry}
    />
  );
}

interface ScreenLayoutProps {
  route: { name: string };
  children: ReactElement;
}

function RootScreenLayout({ route, children }: ScreenLayoutProps) {
  const screen = <ScreenErrorBoundary>{children}</ScreenErrorBoundary>;
  // The tabs arrange their own columns.
  if (route.name === '(tabs)') return screen;
  if (isNativeHeaderHostRoute(route.name)) return <ColumnContentAreaOnly>{screen}</ColumnContentAreaOnly>;
  return <RootStackScreenColumn routeName={route.name}>{screen}</RootStackScreenColumn>;
}

const KEYBOARD_LISTENERS = { beforeRemove: dismissKeyboard, blur: dismissKeyboard };

/** Every top-level route has to stand here: the router opens the others to people who aren't signed in. */
function RootStack() {
  const { token } = useSession();
  const { surface, resolvedTheme } = useAppTheme();
  const courseGestures = !useNavigationStore((state) => state.courseGestureLocked);
  return (
    <Stack
      screenLayout={RootScreenLayout}
      screenListeners={KEYBOARD_LISTENERS}
      screenOptions={{
        ...immersiveStackHeaderOptions(surface, resolvedTheme),
        headerShown: false,
        headerTintColor: surface.icon,
        headerTitleStyle: { color: surface.text, fontWeight: '600' },
        contentStyle: { backgroundColor: surface.appBackground },
      }}
    >
      <Stack.Screen name="(auth)" options={{ animation: 'none', gestureEnabled: false }} />
      <Stack.Protected guard={token !== null}>
        <Stack.Screen name="(tabs)" options={{ animation: 'none', gestureEnabled: false, title: '' }} />
        <Stack.Screen
          name="course"
          options={{ gestureEnabled: courseGestures, fullScreenGestureEnabled: courseGestures }}
        />
        <Stack.Screen name="study" />
        <Stack.Screen name="webview" />
        <Stack.Screen name="training" />
        <Stack.Screen name="games" />
        <Stack.Screen name="leaderboard" />
        <Stack.Screen name="dictionary" />
        <Stack.Screen name="word-lists" />
        <Stack.Screen name="settings" />
        <Stack.Screen name="thai-debug" />
        <Stack.Screen name="dev/index" />
        <Stack.Screen name="dev/asr-test" />
        <Stack.Screen name="dev/recorder-test" />
        <Stack.Screen name="dev/v3-showcase" />
        <Stack.Screen name="dev/wide-probe" />
        <Stack.Screen name="cap/entry/[entryId]" />
        <Stack.Screen name="cap/gallery" />
        <Stack.Screen name="cap/scan/[captureId]" />
        <Stack.Screen name="conversation" />
        <Stack.Screen name="conversation-custom-themes" />
        <Stack.Screen name="conversation-settings" />
        <Stack.Screen name="learned-words" />
        <Stack.Screen name="listen/index" />
        <Stack.Screen name="messages/index" />
        <Stack.Screen name="personal-info" />
        <Stack.Screen name="question-showcase" />
        <Stack.Screen name="tutor" options={{ title: '' }} />
        <Stack.Screen name="+not-found" />
      </Stack.Protected>
    </Stack>
  );
}

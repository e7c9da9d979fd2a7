import { Stack, useNavigationContainerRef } from 'expo-router';
import { type ComponentProps, type ReactElement, useEffect, useState } from 'react';

import { DefaultServerButton } from '@/auth/DefaultServerButton';
import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { dismissKeyboard } from '@/platform/keyboard/keyboard';
import { followPages } from '@/platform/pageFocus/pageFocus';
import { authLogger } from '@/services/telemetry';
import { markStartup, startNavigationPerf } from '@/services/telemetry/perfMonitor';
import { setScreenRouteSource } from '@/services/telemetry/screenRoute';
import { useNavigationStore } from '@/stores/navigationStore';
import { awaitedHeaderOptions, immersiveStackHeaderOptions } from '@/ui/header/stackHeaderOptions';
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

function useNavigationFollowers() {
  const container = useNavigationContainerRef();
  useEffect(() => followPages(container), [container]);
  useEffect(() => {
    setScreenRouteSource(container);
    return startNavigationPerf(container);
  }, [container]);
}

/** Holds the screens back until it is known whether somebody is signed in. */
export function RootNavigator() {
  const { t } = useTranslation('common');
  const { isResolved, failure, retry } = useSessionGate();
  useNavigationFollowers();

  if (isResolved) return <RootStack />;
  if (!failure) return <LoadingState testID="session-resolving" />;
  return (
    <ErrorState
      testID="session-resolve-error"
      title={t('networkConnectionFailed')}
      description={t('networkCheckRetry')}
      onRetry={retry}
      action={<DefaultServerButton />}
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

type StackOptions = ComponentProps<typeof Stack.Screen>['options'];

const KEYBOARD_LISTENERS = { beforeRemove: dismissKeyboard, blur: dismissKeyboard };

/** Every top-level route has to stand here: the router opens the others to people who aren't signed in. */
const SIGNED_IN_ROUTES = [
  '(tabs)',
  'course',
  'study',
  'webview',
  'training',
  'games',
  'leaderboard',
  'dictionary',
  'word-lists',
  'settings',
  'thai-debug',
  'dev/index',
  'dev/asr-test',
  'dev/recorder-test',
  'dev/v3-showcase',
  'dev/wide-probe',
  'cap/entry/[entryId]',
  'cap/gallery',
  'cap/scan/[captureId]',
  'conversation',
  'conversation-custom-themes',
  'conversation-settings',
  'learned-words',
  'listen/index',
  'messages/index',
  'personal-info',
  'question-showcase',
  'tutor',
  '+not-found',
] as const;

function RootStack() {
  const { token } = useSession();
  const { surface, resolvedTheme } = useAppTheme();
  const courseGestures = !useNavigationStore((state) => state.courseGestureLocked);
  const routeOptions: Partial<Record<(typeof SIGNED_IN_ROUTES)[number], StackOptions>> = {
    '(tabs)': { animation: 'none', gestureEnabled: false, title: '' },
    course: { gestureEnabled: courseGestures, fullScreenGestureEnabled: courseGestures },
    'cap/entry/[entryId]': awaitedHeaderOptions(surface),
    'cap/gallery': awaitedHeaderOptions(surface),
    'cap/scan/[captureId]': awaitedHeaderOptions(surface),
    'conversation-custom-themes': awaitedHeaderOptions(surface),
    'conversation-settings': awaitedHeaderOptions(surface),
    'learned-words': awaitedHeaderOptions(surface),
    'listen/index': awaitedHeaderOptions(surface),
    'messages/index': awaitedHeaderOptions(surface),
    'personal-info': awaitedHeaderOptions(surface),
    'thai-debug': awaitedHeaderOptions(surface),
    tutor: { title: '' },
  };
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
        {SIGNED_IN_ROUTES.map((name) => (
          <Stack.Screen key={name} name={name} options={routeOptions[name]} />
        ))}
      </Stack.Protected>
    </Stack>
  );
}

import './startup';
import { ThemeProvider } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

import { SessionProvider } from '@/auth/SessionProvider';
import { useAppFonts } from '@/platform/fonts/fonts';
import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';
import { SafeAreaProvider } from '@/platform/safeArea/safeArea';
import { hideSplash } from '@/platform/splash/splash';
import { captureError } from '@/services/telemetry';
import { markStartup } from '@/services/telemetry/perfMonitor';
import { ErrorBoundary } from '@/ui/layout/ErrorBoundary';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastProvider } from '@/ui/toast/ToastProvider';

import { AnnouncementProvider } from '../announcements/AnnouncementProvider';
import { AppVersionProvider } from '../appVersion/AppVersionProvider';
import { AppContent } from './AppContent';
import { addressRestored, sessionAsked } from './askedAhead';
import { useLocaleReady } from './localeSync';
import { navigatorThemes } from './navigatorThemes';
import { StartupSplash } from './StartupSplash';
import { StatusBarLook } from './StatusBarLook';
import { ScreenViews, startGlobalTelemetry, useCnTelemetry } from './telemetryStart';
import { UiThemeProvider } from './UiThemeProvider';
import { useSystemBars } from './useSystemBars';
import { useThemeLoaded } from './useThemeLoaded';

function useFontsFinished(): boolean {
  const { ready, error } = useAppFonts();
  useEffect(() => {
    if (error) captureError(error, 'runtime', { scope: 'font-loading' });
  }, [error]);
  useEffect(() => {
    if (ready) markStartup('fonts');
  }, [ready]);
  return ready;
}

function useServerAddressRestored(): boolean {
  const [restored, setRestored] = useState(false);
  useEffect(() => {
    void addressRestored.then(() => setRestored(true));
  }, []);
  return restored;
}

/** Shows the splash until everything that the first screen depends on is there, then the app, for good. */
export function RootLayout() {
  const theme = useAppTheme();
  const [analytics] = useState(startGlobalTelemetry);
  useCnTelemetry();

  const fontsFinished = useFontsFinished();
  const isAddressRestored = useServerAddressRestored();
  const themeLoaded = useThemeLoaded();
  const localeReady = useLocaleReady();
  const barsReady = useSystemBars(theme) === theme.resolvedTheme;
  const ready = fontsFinished && isAddressRestored && themeLoaded && localeReady && barsReady;

  // A change of theme makes `ready` false for a moment; the app must not go away then.
  const [mounted, setMounted] = useState(false);
  if (ready && !mounted) setMounted(true);

  // From now on the session's provider watches it.
  useEffect(() => {
    if (mounted) void sessionAsked.then((stop) => stop());
  }, [mounted]);

  const splashHidden = useRef(false);
  const hideNativeSplash = () => {
    if (splashHidden.current) return;
    splashHidden.current = true;
    markStartup('splash_hidden');
    hideSplash().catch((error) => console.warn('[Splash] Failed to hide native splash:', error));
  };
  useEffect(() => {
    if (!mounted) return;
    markStartup('app_ready');
    hideNativeSplash();
  }, [mounted]);

  if (!mounted) return <StartupSplash onReady={hideNativeSplash} />;

  const { resolvedTheme, surface } = theme;
  return (
    <GestureRoot>
      {/* Without them the app would be blank for a frame after the splash. */}
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        {analytics && <ScreenViews client={analytics} />}
        <SessionProvider>
          <UiThemeProvider mode={resolvedTheme}>
            <ThemeProvider value={navigatorThemes[resolvedTheme]}>
              <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
                <ErrorBoundary>
                  <ToastProvider>
                    <AnnouncementProvider>
                      <AppVersionProvider>
                        <AppContent />
                      </AppVersionProvider>
                    </AnnouncementProvider>
                  </ToastProvider>
                </ErrorBoundary>
                <StatusBarLook scheme={resolvedTheme} background={surface.appBackground} />
              </View>
            </ThemeProvider>
          </UiThemeProvider>
        </SessionProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}

import { router } from 'expo-router';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';

import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { subscribeAppState } from '@/platform/appState/appState';
import { getWebBase } from '@/platform/serverAddress';
import { type PageState, WebView } from '@/platform/webView/webView';
import { getPostHog } from '@/services/telemetry';
import { useDevStore } from '@/stores/devStore';
import { useSilenceWhenLeft } from '@/ui/layout/useSilenceWhenLeft';
import { ErrorState } from '@/ui/states/PageFlowState';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { leavePage } from './leavePage';
import { appRouteOf, buildPageUrl, getOrigin, isReadingPath, sitePathOf, toPageToken } from './pageAddress';
import { PageBridge } from './pageBridge';
import { shouldOpen, trackAddressFailure } from './pageNavigation';
import {
  buildBootstrapScript,
  buildThaiFontSyncScript,
  buildWebViewFetchPatchSource,
  CHROME_TOP_SCRIPT,
  REQUEST_EXIT_SCRIPT,
} from './pageScripts';
import { SHELL_HEADERS, SHELL_USER_AGENT, useShellInfo } from './shellInfo';
import { WebViewConsoleOverlay } from './WebViewConsoleOverlay';

export interface AppWebViewHandle {
  /** Back in the page's own history, else in the app, else home. */
  goBack(): void;
  /** Lets the page ask the user before it is left. */
  requestExit(): void;
}

interface AppWebViewProps {
  /** Path and query on the site, without language prefix. */
  path: string;
  ref?: Ref<AppWebViewHandle>;
}

/** Shows a page of the site, signed in as the app's user and in the app's language, theme and Thai font. */
export function AppWebView({ path, ref }: AppWebViewProps) {
  const { t } = useTranslation('common');
  const { surface, brandPrimary } = useAppTheme();
  const { token, isLoading } = useSession();
  const showsConsole = useDevStore((state) => state.showWebViewConsole);
  const info = useShellInfo();
  const [bridge] = useState(() => new PageBridge());
  const consoleEntries = useStore(bridge.log.store);
  const [page, setPage] = useState<'loading' | 'shown' | 'failed'>('loading');
  const canGoBack = useRef(false);
  useSilenceWhenLeft();

  const pageToken = toPageToken(token);
  const fontStyle = info.thaiFontStyle;
  // A page keeps what it began with, so another user or font needs a new web view.
  const identity = `${pageToken || 'anon'}:${fontStyle}`;
  const isReading = isReadingPath(path);
  const fontDebug = isReading && showsConsole;
  const hasFailed = page === 'failed';
  const hasPage = !isLoading && !hasFailed;
  const fetchPatch = buildWebViewFetchPatchSource({
    authToken: pageToken,
    allowedOrigin: getOrigin(getWebBase()),
    shellHeaders: SHELL_HEADERS,
  });

  function syncFont(reason: 'preference-change' | 'load-end' | 'navigation'): void {
    if (isReading) {
      const line = `[ThaiFontBridge] reason=${reason} path=${path} style=${fontStyle}`;
      bridge.log.echoAppLine('info', line);
    }
    bridge.runScript(buildThaiFontSyncScript(fontStyle, { debug: fontDebug, reason }));
  }
  const syncChangedFont = useEffectEvent(() => syncFont('preference-change'));

  useEffect(() => {
    canGoBack.current = false;
  }, [identity, hasFailed, isLoading]);
  useEffect(() => {
    if (hasPage) syncChangedFont();
  }, [path, fontStyle, hasPage]);
  useEffect(() => {
    if (fetchPatch) bridge.runScript(fetchPatch);
  }, [bridge, fetchPatch]);
  useEffect(() => {
    if (hasPage) bridge.runScript(CHROME_TOP_SCRIPT);
  }, [bridge, hasPage]);
  useEffect(() => {
    if (!showsConsole) bridge.log.clear();
  }, [bridge, showsConsole]);
  useEffect(() => {
    const unsubscribe = subscribeAppState((state) => {
      if (state === 'active') bridge.resetPlayback();
    });
    return () => {
      unsubscribe();
      bridge.close();
    };
  }, [bridge]);

  useImperativeHandle(
    ref,
    () => ({
      goBack() {
        if (bridge.webView && canGoBack.current) bridge.webView.goBack();
        else leavePage();
      },
      requestExit() {
        // Before the first page stands there is nobody to ask.
        if (bridge.webView && page === 'shown') bridge.runScript(REQUEST_EXIT_SCRIPT);
        else leavePage();
      },
    }),
    [bridge, page],
  );

  function handlePageChange(state: PageState): void {
    canGoBack.current = state.canGoBack;
    if (!state.url) return;
    try {
      const sitePath = sitePathOf(state.url);
      if (sitePath === null) return;
      if (isReadingPath(sitePath)) syncFont('navigation');
      const route = appRouteOf(sitePath);
      if (route === null) return;
      bridge.webView?.stopLoading();
      router.push(route);
    } catch (error) {
      trackAddressFailure('webview_navstate_parse_failed', state.url, error);
    }
  }

  const spinner = (
    <View style={[styles.cover, { backgroundColor: surface.appBackground }]}>
      <ActivityIndicator size="large" color={brandPrimary} accessibilityLabel={t('loading')} />
    </View>
  );
  if (isLoading) return spinner;
  if (hasFailed) {
    return (
      <ErrorState
        testID="webview-error"
        icon="wifi_off"
        title={t('networkConnectionFailed')}
        description={t('networkCheckRetry')}
        retryLabel={t('retry')}
        onRetry={() => setPage('loading')}
      />
    );
  }
  return (
    <View style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <WebView
        key={identity}
        ref={bridge.attach}
        testID="app-web-view"
        url={buildPageUrl(path, info.locale, fontStyle)}
        headers={pageToken ? { Authorization: `Bearer ${pageToken}` } : undefined}
        userAgent={SHELL_USER_AGENT}
        startScript={buildBootstrapScript(info, fetchPatch, { fontDebug })}
        backgroundColor={surface.appBackground}
        onMessage={bridge.handleMessage}
        shouldOpen={shouldOpen}
        onPageChange={handlePageChange}
        onLoadEnd={() => {
          // Error pages come to an end too.
          setPage((before) => (before === 'failed' ? before : 'shown'));
          if (isReading) syncFont('load-end');
        }}
        onLoadError={({ code, description, url }) => {
          setPage('failed');
          getPostHog()?.capture('webview_load_error', {
            code,
            description: description.slice(0, 200),
            url: url.slice(0, 200),
          });
          bridge.log.addAppLine('error', `WebView load failed (${code}): ${description} — ${url}`);
        }}
        onHttpError={({ status, url }) => {
          if (status >= 500) setPage('failed');
          getPostHog()?.capture('webview_http_error', { status_code: status, url: url.slice(0, 200) });
          bridge.log.addAppLine(status >= 500 ? 'error' : 'warn', `HTTP ${status} — ${url}`);
        }}
      />
      {page === 'loading' && spinner}
      {showsConsole && <WebViewConsoleOverlay entries={consoleEntries} onClear={bridge.log.clear} />}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});

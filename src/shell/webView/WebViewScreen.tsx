import { Stack, useFocusEffect, useLocalSearchParams, useNavigation, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';

import { toHant } from '@/locales/hant/loader';
import { useTranslation } from '@/locales/i18n';
import { useDisplayLocale } from '@/locales/localeStore';
import { nativeBackButton, nativeCloseButton } from '@/ui/header/nativeHeaderButtons';
import { useColumnHeaderOptions } from '@/ui/header/stackHeaderOptions';
import { useListDetailSplit } from '@/ui/layout/wideLayouts';

import { useTierRearrange } from '../chrome/splitHooks';
import { getWebViewPageTitle } from '../routing/webViewPages';
import { AppWebView, type AppWebViewHandle } from './AppWebView';
import { leavePage } from './leavePage';
import { messageIdOf, readWebViewRoute } from './webViewRoute';

/** No swipe leaves a game by accident. */
function useGestureLock(enabled: boolean): void {
  const navigation = useNavigation();
  useFocusEffect(
    useCallback(() => {
      if (!enabled) return;
      const stack = navigation.getParent();
      stack?.setOptions({ gestureEnabled: false, fullScreenGestureEnabled: false });
      return () => stack?.setOptions({ gestureEnabled: true, fullScreenGestureEnabled: false });
    }, [enabled, navigation]),
  );
}

/** Once the window has room for the inbox and a message side by side, the inbox below takes over. */
function useHandBackToInbox(pagePath: string): void {
  const navigation = useNavigation();
  const router = useRouter();
  useTierRearrange(useListDetailSplit(), ({ growing }) => {
    if (!growing || !navigation.isFocused()) return;
    const stack = navigation.getParent()?.getState();
    const below = stack?.routes[stack.index - 1]?.name;
    if (below?.split('/')[0] !== 'messages') return;
    const messageId = messageIdOf(pagePath);
    if (messageId === null) router.back();
    else router.dismissTo(`/messages?id=${encodeURIComponent(messageId)}`);
  });
}

export function WebViewScreen() {
  const { t } = useTranslation('common');
  const locale = useDisplayLocale();
  const { pagePath, path, needsExitConfirm } = readWebViewRoute(useLocalSearchParams());
  const [webView, setWebView] = useState<AppWebViewHandle | null>(null);
  const columnOptions = useColumnHeaderOptions();
  useGestureLock(needsExitConfirm);
  useHandBackToInbox(pagePath);

  const title = getWebViewPageTitle(pagePath, locale) || t('loading');
  const leftControl = needsExitConfirm
    ? nativeCloseButton(() => (webView ? webView.requestExit() : leavePage()), 'webview-close')
    : nativeBackButton({ onPress: () => webView?.goBack(), testID: 'webview-back' });
  return (
    <>
      <Stack.Screen
        options={{
          ...columnOptions,
          ...leftControl,
          title: locale === 'zh-Hant' ? toHant(title) : title,
        }}
      />
      <AppWebView ref={setWebView} path={path} />
    </>
  );
}

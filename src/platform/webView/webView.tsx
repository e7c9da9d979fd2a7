import { useImperativeHandle, useRef } from 'react';
import { Linking } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';

import type { WebViewProps } from './types';

export type { PageMessage, PageState, WebViewHandle, WebViewProps } from './types';

// Some systems report a script that ends in anything but a plain value as an error.
const asScript = (source: string) => `${source}\ntrue;`;

/** Addresses that a web view answers with an error page, though browsers hand them on. */
const FOR_OTHER_APPS = /^(mailto|tel|sms):/i;

function handToOtherApp(url: string): void {
  Linking.openURL(url).catch((error: unknown) => console.warn('[WebView] No app for', url, error));
}

export function WebView({
  ref,
  url,
  headers,
  userAgent,
  startScript = '',
  backgroundColor,
  testID,
  onMessage,
  shouldOpen,
  onPageChange,
  onLoadEnd,
  onLoadError,
  onHttpError,
}: WebViewProps) {
  const native = useRef<NativeWebView>(null);
  useImperativeHandle(ref, () => ({
    runScript: (source) => native.current?.injectJavaScript(asScript(source)),
    goBack: () => native.current?.goBack(),
    stopLoading: () => native.current?.stopLoading(),
  }));
  return (
    <NativeWebView
      ref={native}
      testID={testID}
      source={{ uri: url, headers }}
      userAgent={userAgent}
      injectedJavaScriptBeforeContentLoaded={asScript(startScript)}
      // Every address comes to `shouldOpen`; the default list would send some straight to other apps.
      originWhitelist={['*']}
      sharedCookiesEnabled
      pullToRefreshEnabled
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      style={{ flex: 1, backgroundColor }}
      onMessage={({ nativeEvent }) => onMessage?.({ text: nativeEvent.data, pageUrl: nativeEvent.url })}
      onShouldStartLoadWithRequest={({ url: target, isTopFrame }) => {
        if (FOR_OTHER_APPS.test(target)) {
          handToOtherApp(target);
          return false;
        }
        // Frames inside the page are the page's business. Android asks for the page alone, and says nothing of frames.
        return isTopFrame === false || (shouldOpen?.(target) ?? true);
      }}
      onNavigationStateChange={onPageChange}
      onLoadEnd={onLoadEnd}
      onError={({ nativeEvent }) => onLoadError?.(nativeEvent)}
      onHttpError={({ nativeEvent }) =>
        onHttpError?.({ status: nativeEvent.statusCode, url: nativeEvent.url })
      }
    />
  );
}

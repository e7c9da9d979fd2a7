import type { Ref } from 'react';

export interface PageMessage {
  text: string;
  /** The address of the page that sent it. */
  pageUrl: string;
}

export interface PageState {
  url: string;
  canGoBack: boolean;
}

export interface WebViewHandle {
  /** Runs a script in the page. What it gives back is lost. */
  runScript(source: string): void;
  goBack(): void;
  stopLoading(): void;
}

/**
 * Shows a web page inside the app. Pages talk to the app through `window.ReactNativeWebView.postMessage(text)`.
 *
 * On the web this is a frame, and only pages of the app's own origin work in it. The first script of such a page has to
 * be `frameElement?.dispatchEvent(new Event('pagestart'))`: it lets `startScript` run before the page's own scripts.
 */
export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** A new address makes the same web view load it. */
  url: string;
  /** Sent with the first request. A browser sends its cookies instead. */
  headers?: Record<string, string>;
  /** A browser keeps its own. */
  userAgent?: string;
  /** Runs at the start of every page, ahead of the page's scripts. */
  startScript?: string;
  backgroundColor?: string;
  testID?: string;
  onMessage?: (message: PageMessage) => void;
  /** Asked before the page leads somewhere else; false keeps the page. */
  shouldOpen?: (url: string) => boolean;
  /** A new page, or on phones also a new step in a page's own history. */
  onPageChange?: (state: PageState) => void;
  onLoadEnd?: () => void;
  onLoadError?: (failure: { code: number; description: string; url: string }) => void;
  /** The page itself was answered with a status of 400 or more. It is shown all the same. */
  onHttpError?: (failure: { status: number; url: string }) => void;
}

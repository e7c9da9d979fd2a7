// Scripts that run inside the site's pages, not in the app: plain text, each may run more than once in a page.
// Every value is written as JSON, so the page reads back exactly what the app put in.

import type { AppLocale } from '@/locales/localeStore';
import { APP_EMBED_VALUE } from '@/platform/webView/embedParam';
import { REQUEST_SIGNATURE_HEADERS } from '@/services/signaturePayload';
import type { ThaiFontStyle } from '@/ui/thai/thaiFontStore';
import type { ResolvedTheme, ThemeMode } from '@/ui/theme/themeMode';

/** What pages learn about the app around them. */
export interface AppShellInfo {
  isApp: true;
  platform: string;
  version: string;
  build: string;
  shell: string;
  locale: AppLocale;
  thaiFontStyle: ThaiFontStyle;
  themeMode: ThemeMode;
  resolvedTheme: ResolvedTheme;
  /** `audioUrl`: "playAudio" takes the address of a prepared recording. */
  bridgeFeatures: { audioUrl: boolean };
}

export type PageFunction =
  | '__VELMARION_AUDIO_ENDED__'
  | '__VELMARION_RECORDING_RESULT__'
  | '__VELMARION_RECORDING_ERROR__';

const json = JSON.stringify;

const CONSOLE_BRIDGE = `
(function () {
  if (window.__VELMARION_CONSOLE_PATCHED__) return;
  window.__VELMARION_CONSOLE_PATCHED__ = true;
  function toText(value) {
    if (value === null) return 'null';
    if (value === undefined) return 'undefined';
    if (typeof value === 'string') return value;
    if (typeof value === 'number' || typeof value === 'boolean') return String(value);
    if (value instanceof Error) return value.stack || value.message || String(value);
    try {
      var text = JSON.stringify(value);
      return text === undefined ? '[unstringifiable]' : text;
    } catch (error) {
      return '[unstringifiable]';
    }
  }
  function post(level, text) {
    try {
      if (!window.ReactNativeWebView) return;
      if (text.length > 2000) text = text.slice(0, 2000) + '…';
      var message = { type: '__console__', payload: { level: level, text: text } };
      window.ReactNativeWebView.postMessage(JSON.stringify(message));
    } catch (error) {}
  }
  ['log', 'info', 'warn', 'error', 'debug'].forEach(function (level) {
    var original = console[level];
    console[level] = function () {
      try {
        post(level, Array.prototype.map.call(arguments, toText).join(' '));
      } catch (error) {}
      if (original) return original.apply(console, arguments);
    };
  });
  window.addEventListener('error', function (event) {
    post('error', (event.message || 'Error') + ' @ ' + (event.filename || '?') + ':' + (event.lineno || 0));
  });
  window.addEventListener('unhandledrejection', function (event) {
    try {
      post('error', 'Unhandled rejection: ' + ((event.reason && event.reason.stack) || String(event.reason)));
    } catch (error) {}
  });
})();`;

interface FetchPatch {
  authToken: string;
  allowedOrigin: string;
  shellHeaders: Record<string, string>;
}

/**
 * Lets the page's own API calls act for the signed-in user. Only pages of the allowed origin get the token: the web view
 * also shows others. The calls leave cookies out, because the server would let an old token end a newer cookie's session.
 */
export function buildWebViewFetchPatchSource({ authToken, allowedOrigin, shellHeaders }: FetchPatch): string {
  if (!authToken) return '';
  return `
(function () {
  if (location.origin !== ${json(allowedOrigin)}) return;
  window.__VELMARION_AUTH_TOKEN__ = ${json(authToken)};
  window.__VELMARION_FETCH_ALLOWED_ORIGIN__ = ${json(allowedOrigin)};
  if (window.__VELMARION_FETCH_PATCHED__) return;
  window.__VELMARION_FETCH_PATCHED__ = true;
  var shellHeaders = ${json(shellHeaders)};
  var pageFetch = window.fetch;
  function isApiCall(input) {
    try {
      var address = typeof input === 'string' ? input : (input && input.url) || String(input);
      var url = new URL(address, location.href);
      var isApiPath = url.pathname === '/api' || url.pathname.indexOf('/api/') === 0;
      return isApiPath && url.origin === window.__VELMARION_FETCH_ALLOWED_ORIGIN__;
    } catch (error) {
      return false;
    }
  }
  window.fetch = function (input, options) {
    var token = window.__VELMARION_AUTH_TOKEN__;
    if (token && isApiCall(input)) {
      // Headers in the options replace those of a request object, so its own come along.
      var headers = new Headers((options && options.headers) || (input && input.headers) || undefined);
      if (!headers.has('Authorization')) headers.set('Authorization', 'Bearer ' + token);
      Object.keys(shellHeaders).forEach(function (name) {
        if (!headers.has(name)) headers.set(name, shellHeaders[name]);
      });
      options = Object.assign({}, options, { headers: headers, credentials: 'omit' });
    }
    return pageFetch.call(window, input, options);
  };
})();`;
}

export function buildShellHeaders(version: string, build: string): Record<string, string> {
  const names = REQUEST_SIGNATURE_HEADERS;
  return {
    [names.requestSource]: 'webview-fetch',
    [names.appShell]: 'mobile-webview',
    [names.appShellPlatform]: 'android',
    [names.appShellVersion]: version,
    [names.appShellBuild]: build,
  };
}

function fontReport(reason: string): string {
  return `
  function report(label) {
    try {
      var sample = document.querySelector('.font-thai, .thai-text, [lang="th"]');
      var look = sample && getComputedStyle(sample);
      console.info('[ThaiFontRuntime]', JSON.stringify({
        reason: ${json(reason)},
        label: label,
        href: location.href,
        dataThaiFont: root.getAttribute('data-thai-font'),
        appThaiFontStyle: window.__VELMARION_APP__.thaiFontStyle,
        sampleClass: sample && (sample.getAttribute('class') || ''),
        sampleText: sample && sample.textContent.trim().slice(0, 40),
        fontFamily: look && look.fontFamily,
        fontWeight: look && look.fontWeight
      }));
    } catch (error) {
      console.warn('[ThaiFontRuntime] probe failed', error && error.message);
    }
  }
  setTimeout(report, 50, 'soon');
  setTimeout(report, 500, 'settled');`;
}

/** Keeps the page's Thai texts in the user's font, whatever the page itself sets. */
export function buildThaiFontSyncScript(
  style: ThaiFontStyle,
  { debug, reason = 'sync' }: { debug?: boolean; reason?: string } = {},
): string {
  return `
(function () {
  var style = ${json(style)};
  var root = document.documentElement;
  try {
    window.__VELMARION_THAI_FONT_OBSERVER__.disconnect();
  } catch (error) {}
  function pin() {
    if (root.getAttribute('data-thai-font') !== style) root.setAttribute('data-thai-font', style);
  }
  pin();
  window.__VELMARION_APP__ = Object.assign({}, window.__VELMARION_APP__, { thaiFontStyle: style });
  window.dispatchEvent(new CustomEvent('velmarion-font-ready', { detail: { thaiFontStyle: style } }));
  var observer = new MutationObserver(pin);
  observer.observe(root, { attributes: true, attributeFilter: ['data-thai-font'] });
  window.__VELMARION_THAI_FONT_OBSERVER__ = observer;${debug === true ? fontReport(reason) : ''}
})();`;
}

/** The app's own header stands above the page, which then needs little room at its top. */
export const CHROME_TOP_SCRIPT = `
document.documentElement.style.setProperty('--velmarion-native-chrome-top', '8px');`;

const EMBED_MARKS = `
(function () {
  document.documentElement.setAttribute('data-embed', ${json(APP_EMBED_VALUE)});
  var rule = document.createElement('style');
  rule.textContent = '[data-mobile-header] { display: none !important; }';
  document.documentElement.appendChild(rule);
})();`;

/** Runs at the start of every page, ahead of the page's own scripts. */
export function buildBootstrapScript(
  info: AppShellInfo,
  fetchPatch: string,
  { fontDebug }: { fontDebug: boolean },
): string {
  return [
    CONSOLE_BRIDGE,
    fetchPatch,
    `document.cookie = 'NEXT_LOCALE=' + ${json(info.locale)} + '; path=/; max-age=31536000';`,
    `window.__VELMARION_APP__ = ${json(info)};`,
    buildThaiFontSyncScript(info.thaiFontStyle, { debug: fontDebug, reason: 'before-content-loaded' }),
    CHROME_TOP_SCRIPT,
    EMBED_MARKS,
    `window.dispatchEvent(new CustomEvent('velmarion-app-ready', { detail: window.__VELMARION_APP__ }));`,
  ].join('\n');
}

/** Does nothing in a page that lacks the function. */
export function callPageFunction(name: PageFunction, ...args: (string | number)[]): string {
  return `if (typeof window.${name} === 'function') window.${name}(${args.map((arg) => json(arg)).join(', ')});`;
}

/** A page that asks before it is left defines the function; any other is simply left. */
export const REQUEST_EXIT_SCRIPT = `
if (typeof window.__VELMARION_HANDLE_EXIT__ === 'function') window.__VELMARION_HANDLE_EXIT__();
else window.ReactNativeWebView.postMessage(JSON.stringify({ type: 'nativeBack' }));`;

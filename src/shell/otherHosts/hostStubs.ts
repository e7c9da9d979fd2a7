/**
 * The same screens also run on the makers' web site and inside an older app's web view. What only those two need keeps
 * its name here, so that shared callers stay the same, and does nothing. Callers ask `isLegacyAppHost` first.
 */

/** How long the button that leads back to the host's home rests after a press. */
export const HOST_HOME_RETRY_MS = 3000;

export interface LegacyHostInfo {
  platform: string;
  version: string;
}

export const isLegacyAppHost = (): boolean => false;

function failOutsideHost(): never {
  throw new Error('[legacy-host] 宿主模式只在老 App WebView 的 /app 里可用');
}

export const getLegacyHostInfo = (): LegacyHostInfo => failOutsideHost();
export const legacyHostChromeInset = (_inset: number): number => failOutsideHost();
export const registerExitHandler = (_handler: () => void): (() => void) => failOutsideHost();
export const sendNativeBack = (): void => failOutsideHost();
export const sendNavigate = (_path: string): void => failOutsideHost();
export const sendNavigateToTab = (_tab: string, _courseTab?: string): void => failOutsideHost();

export const useLegacyHostOutOfScope = (): boolean => false;

/** The site remembers across its sign-in redirect which provider it went to. */
export type OAuthMarker = 'google' | 'apple' | 'wechat';

export const markOAuthPending = (_marker: OAuthMarker): void => {};
export const readOAuthPending = (): OAuthMarker | null => null;
export const clearOAuthPending = (): void => {};

export const useDocumentTheme = (_theme: 'light' | 'dark', _background: string): void => {};
export const useDropUrlParam = (_name: string): void => {};
export const useNewUiLanding = (): void => {};

/** All of them fail when the address can't be opened. */
export interface UrlOpener {
  /** Hands the address to the device: another app, or the system's browser. */
  openUrl(url: string): Promise<void>;
  /** For an address that takes a while to find; null opens nothing. */
  openFoundUrl(find: () => Promise<string | null>): Promise<void>;
  /** Shows a page over the app, where the platform can. */
  openInAppBrowser(url: string): Promise<void>;
}

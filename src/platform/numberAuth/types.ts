/** What the carrier's authorisation page shows. */
export interface PhoneOneTapUiConfig {
  /** Has to say in Chinese that it signs in or up: carriers demand it. */
  loginButtonText: string;
  switchButtonText: string;
  privacyAlertTitle: string;
  privacyAlertButtonText: string;
  /** Terms and privacy policy, at secure addresses. */
  protocols: { name: string; url: string }[];
  checkboxChecked: boolean;
  colors: Record<PageColor, string>;
}

export type PageColor =
  | 'background'
  | 'text'
  | 'secondaryText'
  | 'link'
  | 'buttonBackground'
  | 'buttonText'
  | 'switchText'
  | 'overlay'
  | 'checkboxBorder';

/** What came of one action of the user on that page. */
export type PhoneOneTapTokenResult =
  | { status: 'success'; token: string }
  | { status: 'cancelled' }
  /** Another number is wanted. */
  | { status: 'switch' }
  | { status: 'failed'; code: string; message: string };

export interface AuthPageEvent {
  code: string;
  /** Whether the page's privacy box is ticked, for some codes. */
  isChecked?: boolean;
}

export interface NumberAuth<UiConfig = PhoneOneTapUiConfig> {
  init(secret: string): Promise<void>;
  /** Whether this device and network can do it. */
  checkEnv(): Promise<{ available: boolean; code: string }>;
  /** Makes the page open faster later on. */
  prelogin(timeoutMs: number): Promise<{ ok: boolean; code: string }>;
  /** Opens the page. After a success it stays open until `quit`. */
  getLoginToken(uiConfig: UiConfig, timeoutMs: number): Promise<PhoneOneTapTokenResult>;
  /** Shows the toast on the open page and waits for the user's next action there. */
  hideLoading(toastMessage: string): Promise<PhoneOneTapTokenResult>;
  /** Closes the page; tells whether it was open. */
  quit(): boolean;
  addListener(name: 'onAuthEvent', listener: (event: AuthPageEvent) => void): { remove(): void };
}

/** The native side takes colours as the platform's numbers. */
export type NativeNumberAuth = NumberAuth<
  Omit<PhoneOneTapUiConfig, 'colors'> & { colors: Record<PageColor, number> }
>;

import type { AppLocale, DisplayLocale } from '@/locales/localeStore';
import type { UserPreferences, UserPreferencesReply } from '@/stores/userPreferences';
import type { ThaiFontStyle } from '@/ui/thai/thaiFontStore';
import type { ThemeMode } from '@/ui/theme/themeStore';

/** What the settings load when they open. */
export interface SettingsHomeData {
  /** Null until the server has answered. */
  prefs: UserPreferencesReply | null;
  prefsLoadFailed: boolean;
  refetchPrefs: () => Promise<void>;
  /** Puts the reply to a save in place of the last one. */
  mutatePrefs: (reply: UserPreferencesReply) => void;
  refreshing: boolean;
  onRefresh: () => Promise<void>;
  /** "" when unknown. */
  latestVersion: string;
  hasUpdate: boolean;
  /** "" when unknown. */
  storeUrl: string;
  checking: boolean;
  checkNow: () => Promise<void>;
}

export type SenseScopes = NonNullable<UserPreferences['studySenseScopes']>;

/** What all settings pages share. */
export interface SettingsData {
  home: SettingsHomeData | null;
  ensureHomeLoaded: () => void;
  /** Shows a section alone in the pane beside the list. */
  selectRoot: (name: string) => void;
  /** Or the phone number, for those who have no address. */
  email?: string;
  onLogout: () => void;

  haptic: boolean;
  onHapticChange: (on: boolean) => Promise<void>;
  locale: AppLocale;
  displayLocale: DisplayLocale;
  onLocaleChange: (locale: DisplayLocale) => Promise<void>;
  persistedThemeMode: ThemeMode;
  onThemeChange: (mode: ThemeMode) => void;
  globalFontStyle: ThaiFontStyle;

  /** On their way to the server. They outlive the page where they were chosen. */
  senseScopesPending: SenseScopes | null;
  setSenseScopesPending: (scopes: SenseScopes | null) => void;

  autoAddToWordbook: boolean;
  onAutoAddChange: (on: boolean) => Promise<void>;
  autoAnalyze: boolean;
  onAutoAnalyzeChange: (on: boolean) => Promise<void>;
  dictionaryPersonalNote: string;
  onPersonalNoteChange: (text: string) => void;
  onPersonalNoteEndEditing: () => Promise<void>;
  showDictionaryFloatingBall: boolean;
  onToggleFloatingBall: (shown: boolean) => void;
  tikoAskPromptDraft: string;
  onChangeTikoAskPromptDraft: (text: string) => void;
  onTikoAskPromptEndEditing: () => void;
  defaultTikoAskPrompt: string;
  onTikoAskPromptReset: () => void;

  aiConsentLoading: boolean;
  hasAiConsent: boolean;
  onToggleAiConsent: () => Promise<void>;

  onOpenFeedback: () => void;
  onOpenContact: () => void;
  onVersionTap: () => void;
}

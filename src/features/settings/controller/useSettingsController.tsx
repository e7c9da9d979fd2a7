import { useNavigationContainerRef } from 'expo-router';
import { lazy, type ReactNode, Suspense, useEffect, useEffectEvent, useState } from 'react';

import { useDisplayLocale, useLocaleStore } from '@/locales/localeStore';
import { downloadPart } from '@/platform/downloadPart';
import { trackFeedbackWidgetOpened } from '@/services/telemetry';
import { ContactAuthorSheet } from '@/shell/ContactAuthorSheet';
import { getPublicAccountEmail, maskPhoneNumberForDisplay } from '@/stores/accountDisplay';
import { useAiConsentStore } from '@/stores/aiConsentStore';
import { useAuthStore } from '@/stores/authStore';
import { useDictionaryUiStore } from '@/stores/dictionaryUiStore';
import { useUiStore } from '@/stores/uiStore';
import type { UserPreferences } from '@/stores/userPreferences';
import { ArrivingSheet } from '@/ui/sheet/ArrivingSheet';
import { useThaiFontStore } from '@/ui/thai/thaiFontStore';

import { getSettingsStack, isSingleRoot, resetSettingsStack } from '../navigation/settingsStack';
import type { SenseScopes, SettingsData, SettingsHomeData } from '../types';
import { useThemeModePreference } from '../useThemeModePreference';
import { handleHapticChange, handleLocaleChange } from './quickChanges';
import { useDictionarySwitches } from './useDictionarySwitches';
import { useLogout } from './useLogout';
import { usePersonalNote } from './usePersonalNote';
import { useTikoAskPrompt } from './useTikoAskPrompt';
import { useVersionTap } from './useVersionTap';

// The list of settings must not wait for them.
const AiConsentModal = lazy(async () => ({
  default: (await downloadPart(() => import('@/shell/aiConsent/AiConsentModal'))).AiConsentModal,
}));
const FeedbackSheet = lazy(async () => ({
  default: (await downloadPart(() => import('../feedback/FeedbackSheet'))).FeedbackSheet,
}));

type Dialog = 'feedback' | 'contact' | 'ai-consent';

interface SettingsController {
  data: SettingsData;
  homeRequested: boolean;
  dialogs: ReactNode;
}

/** Everything that settings pages can read and do. */
export function useSettingsController(home: SettingsHomeData | null): SettingsController {
  const container = useNavigationContainerRef();
  const [homeRequested, setHomeRequested] = useState(false);
  const [senseScopesPending, setSenseScopesPending] = useState<SenseScopes | null>(null);
  const [openDialog, setOpenDialog] = useState<Dialog | null>(null);
  // What ends late must not close what was opened since.
  const close = (dialog: Dialog) => setOpenDialog((open) => (open === dialog ? null : open));
  const logout = useLogout();
  const onVersionTap = useVersionTap();

  const email = useAuthStore(({ user }) => getPublicAccountEmail(user?.email));
  const phoneNumber = useAuthStore(({ user }) => maskPhoneNumberForDisplay(user?.phoneNumber));
  const theme = useThemeModePreference();
  const locale = useLocaleStore((state) => state.locale);
  const displayLocale = useDisplayLocale();
  const globalFontStyle = useThaiFontStore((state) => state.fontStyle);
  const haptic = useUiStore((state) => state.haptic);
  const { showFloatingBall, setShowFloatingBall } = useDictionaryUiStore();
  const dictionary = useDictionarySwitches();
  const note = usePersonalNote();
  const askPrompt = useTikoAskPrompt();
  const { hasConsent, isLoading, grantConsent, revokeConsent } = useAiConsentStore();

  const applyPreferences = useEffectEvent((preferences: UserPreferences) => {
    useThaiFontStore.getState().setFontStyle(preferences.thaiFontStyle);
    useUiStore.getState().setHaptic(preferences.enableVibration ?? true);
    dictionary.receive(preferences);
    note.receive(preferences.dictionaryPersonalNote ?? '');
  });
  const preferences = home?.prefs?.data;
  useEffect(() => {
    if (preferences) applyPreferences(preferences);
  }, [preferences]);

  function selectRoot(name: string): void {
    const stack = getSettingsStack(container);
    if (!stack) throw new Error('settings stack state not ready');
    if (!isSingleRoot(stack, name)) resetSettingsStack(container, stack, [{ name }]);
  }

  async function toggleAiConsent(): Promise<void> {
    if (hasConsent) await revokeConsent();
    else setOpenDialog('ai-consent');
  }

  const data: SettingsData = {
    home,
    ensureHomeLoaded: () => setHomeRequested(true),
    selectRoot,
    email: email ?? phoneNumber ?? undefined,
    onLogout: logout.ask,

    haptic,
    onHapticChange: handleHapticChange,
    locale,
    displayLocale,
    onLocaleChange: handleLocaleChange,
    persistedThemeMode: theme.mode,
    onThemeChange: theme.setMode,
    globalFontStyle,

    senseScopesPending,
    setSenseScopesPending,

    autoAddToWordbook: dictionary.autoAddToWordbook,
    onAutoAddChange: dictionary.handleAutoAddChange,
    autoAnalyze: dictionary.autoAnalyze,
    onAutoAnalyzeChange: dictionary.handleAutoAnalyzeChange,
    dictionaryPersonalNote: note.draft,
    onPersonalNoteChange: note.change,
    onPersonalNoteEndEditing: note.handleDictionaryPersonalNoteEndEditing,
    showDictionaryFloatingBall: showFloatingBall,
    onToggleFloatingBall: setShowFloatingBall,
    tikoAskPromptDraft: askPrompt.draft,
    onChangeTikoAskPromptDraft: askPrompt.change,
    onTikoAskPromptEndEditing: askPrompt.handleTikoAskPromptEndEditing,
    defaultTikoAskPrompt: askPrompt.defaultPrompt,
    onTikoAskPromptReset: askPrompt.handleTikoAskPromptReset,

    aiConsentLoading: isLoading,
    hasAiConsent: hasConsent,
    onToggleAiConsent: toggleAiConsent,

    onOpenFeedback() {
      setOpenDialog('feedback');
      trackFeedbackWidgetOpened({ source: 'settings', platform: 'mobile' });
    },
    onOpenContact: () => setOpenDialog('contact'),
    onVersionTap,
  };

  const dialogs = (
    <>
      <Suspense fallback={openDialog && <ArrivingSheet onLeft={() => close(openDialog)} />}>
        {openDialog === 'feedback' && <FeedbackSheet visible onClose={() => close('feedback')} />}
        {openDialog === 'ai-consent' && (
          <AiConsentModal
            visible
            onAccept={() => void grantConsent().then(() => close('ai-consent'))}
            onDecline={() => close('ai-consent')}
          />
        )}
      </Suspense>
      {logout.dialog}
      <ContactAuthorSheet
        visible={openDialog === 'contact'}
        onRequestClose={() => close('contact')}
        source="settings"
      />
    </>
  );
  return { data, homeRequested, dialogs };
}

import { useTranslation } from '@/locales/i18n';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';

import { useSubmitDraftOnUnmount } from '../controller/useSubmitDraftOnUnmount';
import { useSettingsData, useSettingsHome } from '../settingsData';
import { DictionarySection } from './DictionarySection';
import { TikoAskSection } from './TikoAskSection';

export function SettingsDictionaryScreen() {
  const { t } = useTranslation('settings');
  const settings = useSettingsData();
  const home = useSettingsHome();
  useSubmitDraftOnUnmount(settings.onPersonalNoteEndEditing);
  useSubmitDraftOnUnmount(settings.onTikoAskPromptEndEditing, () => {
    // Emptied, it gets the usual question back: not while somebody fetches a text from elsewhere.
    if (settings.tikoAskPromptDraft.trim()) settings.onTikoAskPromptEndEditing();
  });
  if (!home) return null;
  return (
    <SettingsScreenShell title={t('nav.dictionaryAi')} testID="settings-dictionary-screen">
      <DictionarySection {...settings} />
      <TikoAskSection
        draft={settings.tikoAskPromptDraft}
        onChangeDraft={settings.onChangeTikoAskPromptDraft}
        onEndEditing={settings.onTikoAskPromptEndEditing}
        placeholder={settings.defaultTikoAskPrompt}
        onReset={settings.onTikoAskPromptReset}
      />
    </SettingsScreenShell>
  );
}

import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import type { SettingsData } from '../types';
import { TextSetting, TextSettingHint } from './TextSetting';

type DictionarySectionProps = Pick<
  SettingsData,
  | 'autoAddToWordbook'
  | 'onAutoAddChange'
  | 'autoAnalyze'
  | 'onAutoAnalyzeChange'
  | 'dictionaryPersonalNote'
  | 'onPersonalNoteChange'
  | 'onPersonalNoteEndEditing'
  | 'showDictionaryFloatingBall'
  | 'onToggleFloatingBall'
>;

export function DictionarySection({
  autoAddToWordbook,
  onAutoAddChange,
  autoAnalyze,
  onAutoAnalyzeChange,
  dictionaryPersonalNote,
  onPersonalNoteChange,
  onPersonalNoteEndEditing,
  showDictionaryFloatingBall,
  onToggleFloatingBall,
}: DictionarySectionProps) {
  const { t } = useTranslation('settings');
  return (
    <>
      <SheetSection title={t('sections.lookup')} testID="settings-dictionary-card">
        <SettingsRow
          icon="library_add"
          title={t('dictionary.autoAddToWordbook')}
          subtitle={t('dictionary.autoAddToWordbookDesc')}
          trailing="switch"
          switchProps={{
            testID: 'settings-auto-add-switch',
            value: autoAddToWordbook,
            onValueChange: (isOn) => void onAutoAddChange(isOn),
          }}
        />
        <SettingsRow
          icon="menu_book"
          title={t('dictionary.floatingBall')}
          subtitle={t('dictionary.floatingBallDesc')}
          trailing="switch"
          switchProps={{
            testID: 'settings-floating-ball-switch',
            value: showDictionaryFloatingBall,
            onValueChange: onToggleFloatingBall,
          }}
        />
      </SheetSection>
      <SheetSection title={t('sections.aiAnalysis')} testID="settings-dictionary-ai-card">
        <SettingsRow
          icon="psychology"
          title={t('dictionary.autoAiAnalysis')}
          subtitle={t('dictionary.autoAiAnalysisDesc')}
          trailing="switch"
          switchProps={{
            testID: 'settings-auto-analyze-switch',
            value: autoAnalyze,
            onValueChange: (isOn) => void onAutoAnalyzeChange(isOn),
          }}
        />
        <TextSetting
          icon="edit_note"
          title={t('dictionary.aiPreferences')}
          description={t('dictionary.aiPreferencesDesc')}
          testID="settings-personal-note"
          value={dictionaryPersonalNote}
          onChangeText={onPersonalNoteChange}
          onEndEditing={() => void onPersonalNoteEndEditing()}
          placeholder={t('dictionary.personalNotePlaceholder')}
        >
          <TextSettingHint>{t('dictionary.personalNoteHint')}</TextSettingHint>
        </TextSetting>
      </SheetSection>
    </>
  );
}

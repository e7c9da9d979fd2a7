import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { SheetSection } from '@/ui/rows/SheetSection';

import { TextSetting, TextSettingHint } from './TextSetting';

interface TikoAskSectionProps {
  draft: string;
  onChangeDraft: (text: string) => void;
  onEndEditing: () => void;
  placeholder: string;
  onReset: () => void;
}

/** What the tutor is asked about a selected word. */
export function TikoAskSection({
  draft,
  onChangeDraft,
  onEndEditing,
  placeholder,
  onReset,
}: TikoAskSectionProps) {
  const { t } = useTranslation('settings');
  return (
    <SheetSection title={t('tikoAsk.sectionTitle')} testID="settings-tiko-ask-card">
      <TextSetting
        icon="auto_awesome"
        title={t('tikoAsk.promptTitle')}
        description={t('tikoAsk.promptDesc')}
        testID="settings-tiko-ask-prompt"
        value={draft}
        onChangeText={onChangeDraft}
        onEndEditing={onEndEditing}
        placeholder={placeholder}
      >
        <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 16 }}>
          <TextSettingHint>{t('tikoAsk.promptHint')}</TextSettingHint>
          <TextLink size="xs" testID="settings-tiko-ask-reset" onPress={onReset}>
            {t('tikoAsk.resetDefault')}
          </TextLink>
        </View>
      </TextSetting>
    </SheetSection>
  );
}

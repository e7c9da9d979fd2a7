import { useEffect } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { trackFocusPracticePageViewed, trackFocusPracticeTypeClicked } from '@/services/telemetry';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { useFabClearance } from '@/ui/toast/toastAnchors';

import { QUESTION_TYPE_META, selectFocusPracticeType } from './focusPractice';

/** Drills one type of question with words that the learner knows already. */
export function FocusPracticeScreen() {
  const { t } = useTranslation(['dashboard', 'study']);
  const roomBelow = useFabClearance('focus-practice', 0);
  useEffect(() => trackFocusPracticePageViewed(), []);
  return (
    <SettingsScreenShell
      title={t('focusPractice.title')}
      description={t('focusPractice.pageDescription')}
      testID="focus-practice"
    >
      <SheetSection>
        {QUESTION_TYPE_META.map(({ type, icon, labelKey }) => (
          <SettingsRow
            key={type}
            icon={icon}
            testID={`focus-practice-${type}`}
            title={t(labelKey)}
            trailing="chevron"
            onPress={() => {
              trackFocusPracticeTypeClicked(type);
              selectFocusPracticeType(type);
            }}
          />
        ))}
      </SheetSection>
      <View style={{ height: roomBelow }} />
    </SettingsScreenShell>
  );
}

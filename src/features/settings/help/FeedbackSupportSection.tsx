import { useTranslation } from '@/locales/i18n';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';

import type { SettingsData } from '../types';

export function FeedbackSupportSection({
  onOpenFeedback,
  onOpenContact,
}: Pick<SettingsData, 'onOpenFeedback' | 'onOpenContact'>) {
  const { t } = useTranslation(['settings', 'feedback']);
  return (
    <SheetSection title={t('settings:feedbackSupportSection')} testID="settings-feedback-card">
      <SettingsRow
        testID="settings-feedback-row"
        icon="feedback"
        title={t('feedback:settingsEntry')}
        subtitle={t('feedback:settingsEntryDesc')}
        trailing="chevron"
        onPress={onOpenFeedback}
      />
      <SettingsRow
        testID="settings-contact-row"
        icon="mail"
        title={t('settings:contactAuthor')}
        subtitle={t('settings:contactAuthorDesc')}
        trailing="chevron"
        onPress={onOpenContact}
      />
    </SheetSection>
  );
}

import { useRef } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useNearestFocus } from '@/platform/focusInside/useNearestFocus';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface AiConsentSectionProps {
  isLoading: boolean;
  hasConsent: boolean;
  onToggle: () => void;
}

export function AiConsentSection({ isLoading, hasConsent, onToggle }: AiConsentSectionProps) {
  const { t } = useTranslation('legal');
  const { surface } = useAppTheme();
  // Each of the two buttons makes room for the other.
  const buttons = useRef<View>(null);
  useNearestFocus(buttons);
  const state = hasConsent ? t('aiConsent.settings.granted') : t('aiConsent.settings.notGranted');
  const dotColor = hasConsent ? surface.primaryAccent : surface.warningText;
  return (
    <SheetSection title={t('aiConsent.settings.title')} testID="settings-ai-consent-card">
      <View>
        <SettingsRow
          icon="shield"
          title={t('aiConsent.settings.title')}
          subtitle={isLoading ? '...' : state}
          trailing={<View style={{ width: 10, height: 10, borderRadius: 5, backgroundColor: dotColor }} />}
        />
        <View ref={buttons} style={{ paddingHorizontal: 16, paddingTop: 4, paddingBottom: 12 }}>
          {hasConsent ? (
            <SecondaryPressable testID="settings-ai-consent-revoke" disabled={isLoading} onPress={onToggle}>
              {t('aiConsent.settings.revokeButton')}
            </SecondaryPressable>
          ) : (
            <PrimaryButton
              tone="primary"
              testID="settings-ai-consent-grant"
              disabled={isLoading}
              onPress={onToggle}
            >
              {t('aiConsent.settings.grantButton')}
            </PrimaryButton>
          )}
        </View>
      </View>
    </SheetSection>
  );
}

import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { getAppRegion, LEGAL_PATHS } from '@/platform/appRegion';
import { useToast } from '@/stores/toastStore';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { openWebPage } from '../openWebPage';

const SHARED_DATA = [
  { key: 'text', icon: 'description' },
  { key: 'audio', icon: 'mic' },
  { key: 'context', icon: 'school' },
  { key: 'thirdParty', icon: 'cloud_upload' },
] as const satisfies { key: string; icon: VelmarionIconName }[];

interface AiConsentModalProps {
  visible: boolean;
  onAccept: () => void;
  onDecline: () => void;
}

/** Asks whether the user's texts and voice may go to the services behind the AI features. */
export function AiConsentModal({ visible, onAccept, onDecline }: AiConsentModalProps) {
  const { t } = useTranslation('legal');
  return (
    <DialogShell
      visible={visible}
      testID="ai-consent-dialog"
      onRequestClose={onDecline}
      footer={
        <>
          <PrimaryButton tone="primary" testID="ai-consent-accept" onPress={onAccept}>
            {t('aiConsent.acceptButton')}
          </PrimaryButton>
          <DialogSecondaryButton testID="ai-consent-decline" onPress={onDecline}>
            {t('aiConsent.declineButton')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="shield"
          tone="primary"
          title={t('aiConsent.title')}
          description={t('aiConsent.description')}
        />
        <Explanation />
      </DialogScroll>
    </DialogShell>
  );
}

function Explanation() {
  const { t } = useTranslation('legal');
  const { surface } = useAppTheme();
  const body = { fontSize: 14, lineHeight: 20, color: surface.mutedText };
  return (
    <View style={{ gap: 8, marginTop: 16 }}>
      <Heading>{t('aiConsent.dataTitle')}</Heading>
      {SHARED_DATA.map(({ key, icon }) => (
        <View key={key} style={{ flexDirection: 'row', gap: 10 }}>
          <View style={{ paddingTop: 2 }}>
            <VelmarionIcon
              name={icon}
              size={16}
              color={hexToRgba(surface.primaryAccent, 0.6)}
              accessibilityLabel=""
            />
          </View>
          <Text style={[body, { flex: 1 }]}>{t(`aiConsent.dataItems.${key}`)}</Text>
        </View>
      ))}
      <View style={{ marginTop: 8 }}>
        <Heading>{t('aiConsent.purposeTitle')}</Heading>
      </View>
      <Text style={body}>{t('aiConsent.purpose')}</Text>
      <PrivacyLink />
      <Text style={{ fontSize: 12, lineHeight: 18, textAlign: 'center', color: surface.mutedText }}>
        {t('aiConsent.declineNote')}
      </Text>
    </View>
  );
}

function Heading({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      accessibilityRole="header"
      aria-level={2}
      style={{ fontSize: 14, fontWeight: '600', color: surface.text }}
    >
      {children}
    </Text>
  );
}

function PrivacyLink() {
  const { t } = useTranslation(['legal', 'common']);
  const { surface } = useAppTheme();
  const toast = useToast();
  const open = () => {
    openWebPage(LEGAL_PATHS[getAppRegion()].privacy).catch(() =>
      toast.show(t('common:networkError'), 'error'),
    );
  };
  return (
    <Text
      accessibilityRole="link"
      onPress={open}
      style={{
        fontSize: 14,
        lineHeight: 20,
        marginVertical: 4,
        color: surface.primaryAccent,
        textDecorationLine: 'underline',
      }}
    >
      {t('aiConsent.privacyLink')}
    </Text>
  );
}

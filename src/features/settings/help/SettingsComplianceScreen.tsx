import { Redirect } from 'expo-router';
import { View } from 'react-native';

import { cnComplianceProfile } from '@/auth/privacy/cnCompliance';
import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { navigateTo } from '@/shell/routing/navigateTo';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

/** Who runs the China edition, and under which registrations. */
export function SettingsComplianceScreen() {
  const { t } = useTranslation('settings');
  if (!isCnRegion()) return <Redirect href="/settings" />;
  return (
    <SettingsScreenShell title={t('cnCompliance.title')} testID="settings-compliance-screen">
      <CnComplianceSection />
    </SettingsScreenShell>
  );
}

const { companyName, appFilingNumber, policeNumber } = cnComplianceProfile;

const FILINGS = [
  { label: 'companyLabel', value: companyName },
  { label: 'appFilingLabel', value: appFilingNumber },
  { label: 'policeLabel', value: policeNumber },
] as const;

const AGREEMENTS = [
  { title: 'algorithmFiling', path: '/legal/cn/algorithm' },
  { title: 'sdkList', path: '/legal/cn/sdk-list' },
  { title: 'minorProtection', path: '/legal/cn/minor-protection' },
  { title: 'report', path: '/legal/cn/report' },
] as const;

export function CnComplianceSection() {
  const { t } = useTranslation('settings');
  if (!isCnRegion()) return null;
  return (
    <View testID="cn-compliance-section" style={{ gap: 16 }}>
      <SheetSection title={t('cnCompliance.filingGroup')}>
        {FILINGS.map(({ label, value }) => (
          <FilingRow key={label} label={t(`cnCompliance.${label}`)} value={value} />
        ))}
      </SheetSection>
      <SheetSection title={t('cnCompliance.protocolGroup')}>
        {AGREEMENTS.map(({ title, path }) => (
          <SettingsRow
            key={path}
            testID={`cn-compliance-${path.split('/').at(-1)}`}
            icon="shield"
            title={t(`cnCompliance.${title}`)}
            trailing="chevron"
            onPress={() => navigateTo(path)}
          />
        ))}
      </SheetSection>
    </View>
  );
}

function FilingRow({ label, value }: { label: string; value: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        gap: 16,
        minHeight: 48,
        paddingHorizontal: 16,
        paddingVertical: 8,
      }}
    >
      <Text style={{ flexShrink: 0, fontSize: 14, color: surface.mutedText }}>{label}</Text>
      <Text
        style={{ flexShrink: 1, fontSize: 14, fontWeight: '500', textAlign: 'right', color: surface.text }}
      >
        {value}
      </Text>
    </View>
  );
}

import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CN_PRIVACY_URL, CN_TERMS_URL } from './cnCompliance';
import { openLegalPage } from './openLegalPage';
import { usePrivacyConsentStore } from './privacyConsent';

/** The China edition's tick under every form that signs in; the global edition has none. */
export function CnPrivacyConsent() {
  return isCnRegion() ? <ConsentRow /> : null;
}

function ConsentRow() {
  const { t } = useTranslation('auth');
  const { surface } = useAppTheme();
  return (
    <View testID="cn-privacy-consent" style={styles.row}>
      <ConsentCheckbox />
      <LegalLink
        testID="cn-privacy-terms-link"
        url={CN_TERMS_URL}
        label={t('cnAuth.consentCheckbox.terms')}
      />
      <Text style={[styles.text, { color: surface.mutedText }]}>{t('cnAuth.consentCheckbox.and')}</Text>
      <LegalLink
        testID="cn-privacy-policy-link"
        url={CN_PRIVACY_URL}
        label={t('cnAuth.consentCheckbox.privacy')}
      />
    </View>
  );
}

function ConsentCheckbox() {
  const { t } = useTranslation('auth');
  const { surface, brandPrimary, brandPrimaryOnSurface } = useAppTheme();
  const accepted = usePrivacyConsentStore((state) => state.accepted);
  const toggle = usePrivacyConsentStore((state) => state.toggle);
  const box = accepted
    ? { backgroundColor: brandPrimary, borderColor: brandPrimary }
    : { borderColor: surface.mutedText };
  return (
    <BareButton
      testID="cn-privacy-accept"
      accessibilityRole="checkbox"
      aria-checked={accepted}
      accessibilityLabel={t('cnAuth.consentCheckbox.a11yLabel')}
      onPress={toggle}
      style={styles.checkbox}
    >
      <View style={[styles.box, box]}>
        {accepted && (
          <VelmarionIcon
            name="check"
            size={14}
            strokeWidth={3}
            color={brandPrimaryOnSurface}
            accessibilityLabel=""
          />
        )}
      </View>
      <Text style={[styles.text, { color: surface.mutedText }]}>
        {t('cnAuth.consentCheckbox.agreePrefix')}
      </Text>
    </BareButton>
  );
}

function LegalLink({ testID, url, label }: { testID: string; url: string; label: string }) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityRole="link"
      onPress={() => openLegalPage(url)}
      style={styles.link}
    >
      <Text style={[styles.text, { color: surface.text, fontWeight: '600' }]}>{label}</Text>
    </BareButton>
  );
}

const styles = StyleSheet.create({
  // Where the row wraps, its next line begins below the text, and the targets reach a little over each other.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingLeft: 28, paddingVertical: 6 },
  checkbox: {
    minHeight: 44,
    marginLeft: -28,
    marginVertical: -6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  box: {
    width: 20,
    height: 20,
    borderRadius: 6,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  link: { minHeight: 44, marginVertical: -6, justifyContent: 'center' },
  // Keeps the spaces at the texts' ends, which join them to the links.
  text: { fontSize: 13, lineHeight: 18, whiteSpace: 'pre-wrap' } as object,
});

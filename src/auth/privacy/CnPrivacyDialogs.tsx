import { useState, type ReactNode } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { exitApp } from '@/platform/exitApp/exitApp';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { CN_PRIVACY_URL, CN_TERMS_URL } from './cnCompliance';
import { openLegalPage } from './openLegalPage';
import {
  CN_PRIVACY_CONSENT_VERSION,
  usePrivacyConsentHydrated,
  usePrivacyConsentStore,
} from './privacyConsent';

const stayOpen = () => {};

/** Covers the China edition from its first launch on until the user agrees. `suspended` hides it behind an update dialog. */
export function CnLaunchPrivacyDialog({ suspended }: { suspended: boolean }) {
  const hydrated = usePrivacyConsentHydrated();
  const launchAccepted = usePrivacyConsentStore((state) => state.launchAccepted);
  if (!isCnRegion() || !hydrated || launchAccepted) return null;
  return <LaunchDialog suspended={suspended} />;
}

function LaunchDialog({ suspended }: { suspended: boolean }) {
  const { t } = useTranslation('auth');
  const acceptLaunch = usePrivacyConsentStore((state) => state.acceptLaunch);
  const [declined, setDeclined] = useState(false);
  return (
    <DialogShell
      visible={!suspended}
      testID="cn-launch-privacy-dialog"
      onRequestClose={stayOpen}
      dismissOnBackdrop={false}
      footer={
        <>
          <PrimaryButton tone="primary" testID="cn-launch-privacy-agree" onPress={acceptLaunch}>
            {declined ? t('cnAuth.launchDialog.agreeAndContinue') : t('cnAuth.launchDialog.agree')}
          </PrimaryButton>
          {declined ? (
            <DialogSecondaryButton testID="cn-launch-privacy-exit" onPress={exitApp}>
              {t('cnAuth.launchDialog.exit')}
            </DialogSecondaryButton>
          ) : (
            <DialogSecondaryButton testID="cn-launch-privacy-disagree" onPress={() => setDeclined(true)}>
              {t('cnAuth.launchDialog.disagree')}
            </DialogSecondaryButton>
          )}
        </>
      }
    >
      <DialogHeader
        icon="shield"
        tone="primary"
        title={t('cnAuth.launchDialog.title')}
        description={declined ? t('cnAuth.launchDialog.declinedBody') : t('cnAuth.launchDialog.body')}
      />
      <LinksParagraph>
        {t('cnAuth.launchDialog.linksPrefix')}
        <InlineLink testID="cn-launch-privacy-terms-link" url={CN_TERMS_URL}>
          {t('cnAuth.launchDialog.terms')}
        </InlineLink>
        {t('cnAuth.consentCheckbox.and')}
        <InlineLink testID="cn-launch-privacy-policy-link" url={CN_PRIVACY_URL}>
          {t('cnAuth.launchDialog.privacy')}
        </InlineLink>
      </LinksParagraph>
    </DialogShell>
  );
}

/** Tells who agreed to an earlier privacy policy what is new in this one. */
export function CnPolicyUpdateDialog() {
  const hydrated = usePrivacyConsentHydrated();
  const isDue = usePrivacyConsentStore(
    ({ launchAccepted, consentVersion, policyUpdateDeclined }) =>
      launchAccepted && consentVersion < CN_PRIVACY_CONSENT_VERSION && !policyUpdateDeclined,
  );
  return isCnRegion() && hydrated && isDue ? <PolicyUpdateDialog /> : null;
}

function PolicyUpdateDialog() {
  const { t } = useTranslation('auth');
  const acceptPolicyUpdate = usePrivacyConsentStore((state) => state.acceptPolicyUpdate);
  const declinePolicyUpdate = usePrivacyConsentStore((state) => state.declinePolicyUpdate);
  return (
    <DialogShell
      visible
      testID="cn-policy-update-dialog"
      onRequestClose={stayOpen}
      dismissOnBackdrop={false}
      footer={
        <>
          <PrimaryButton tone="primary" testID="cn-policy-update-agree" onPress={acceptPolicyUpdate}>
            {t('cnAuth.policyUpdateDialog.agree')}
          </PrimaryButton>
          <DialogSecondaryButton testID="cn-policy-update-later" onPress={declinePolicyUpdate}>
            {t('cnAuth.policyUpdateDialog.later')}
          </DialogSecondaryButton>
        </>
      }
    >
      <DialogHeader
        icon="shield"
        tone="primary"
        title={t('cnAuth.policyUpdateDialog.title')}
        description={t('cnAuth.policyUpdateDialog.body')}
      />
      <LinksParagraph>
        {t('cnAuth.policyUpdateDialog.linksPrefix')}
        <InlineLink testID="cn-policy-update-privacy-link" url={CN_PRIVACY_URL}>
          {t('cnAuth.launchDialog.privacy')}
        </InlineLink>
      </LinksParagraph>
    </DialogShell>
  );
}

function LinksParagraph({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <Text style={{ marginTop: 12, fontSize: 15, lineHeight: 22, color: surface.mutedText }}>{children}</Text>
  );
}

function InlineLink({ url, testID, children }: { url: string; testID: string; children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      testID={testID}
      accessibilityRole="link"
      onPress={() => openLegalPage(url)}
      style={{ fontSize: 15, lineHeight: 22, fontWeight: '600', color: surface.text }}
    >
      {children}
    </Text>
  );
}

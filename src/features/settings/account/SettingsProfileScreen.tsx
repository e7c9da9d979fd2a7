import { useState } from 'react';

import { formatPublicId } from '@/auth/cn/publicId';
import { useSession } from '@/auth/SessionProvider';
import { useTranslation } from '@/locales/i18n';
import { useAnalytics } from '@/services/telemetry/useAnalytics';
import { SettingsScreenShell } from '@/shell/chrome/SettingsScreenShell';
import { useAuthStore } from '@/stores/authStore';
import { isSecondTap } from '@/ui/buttons/doubleTap';
import { PointerRowPressable, SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useCopyWithToast } from '@/ui/toast/useCopyWithToast';

import { deleteAccount } from '../api';
import { leaveForLogin } from '../navigation/leaveForLogin';
import { useSettingsHome } from '../settingsData';
import { DeleteAccountModal } from './DeleteAccountModal';
import { SignInMethods } from './SignInMethods';
import { useRedirectError } from './useRedirectError';

/** How people sign in to their account, and how they leave for good. */
export function SettingsProfileScreen() {
  const { t } = useTranslation('settings');
  const home = useSettingsHome();
  const publicId = useAuthStore((state) => state.user?.publicId);
  useRedirectError();
  if (!home) return null;
  return (
    <SettingsScreenShell title={t('nav.account')} testID="settings-profile-screen">
      {publicId && <PublicId id={publicId} />}
      <SignInMethods />
      <DeleteAccount />
    </SettingsScreenShell>
  );
}

function PublicId({ id }: { id: string }) {
  const { t } = useTranslation('settings');
  const copy = useCopyWithToast();
  const said = { success: t('account.publicIdCopied'), failure: t('contact.copyFailed', { value: id }) };
  return (
    <SheetSection testID="profile-public-id-section">
      <SettingsRow
        testID="profile-public-id"
        icon="person"
        title={t('account.publicIdLabel')}
        subtitle={formatPublicId(id)}
        trailing="value"
        value={t('contact.copy')}
        onPress={(event) => {
          // The page may just have opened under the finger.
          if (!isSecondTap(event)) void copy(id, said);
        }}
      />
    </SheetSection>
  );
}

function DeleteAccount() {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  const email = useAuthStore((state) => state.user?.email);
  const phoneNumber = useAuthStore((state) => state.user?.phoneNumber);
  const { signOut } = useSession();
  const analytics = useAnalytics();
  const [isAsking, setIsAsking] = useState(false);
  const title = t('account.deleteAccount');
  const description = t('account.deleteAccountDesc');

  async function remove(): Promise<void> {
    await deleteAccount();
    analytics.trackAccountDeleteCompleted();
    setIsAsking(false);
    await signOut().catch((error: unknown) =>
      console.error('[SettingsProfile] Sign out after deletion failed:', error),
    );
    leaveForLogin();
  }
  return (
    <>
      <SheetSection testID="profile-danger-card">
        <PointerRowPressable
          testID="profile-delete-account"
          accessibilityRole="button"
          accessibilityLabel={`${title}, ${description}`}
          onPress={() => {
            analytics.trackAccountDeleteStarted();
            setIsAsking(true);
          }}
          style={{
            minHeight: 56,
            justifyContent: 'center',
            gap: 2,
            paddingHorizontal: 16,
            paddingVertical: 10,
          }}
        >
          <Text style={{ fontSize: 16, color: surface.mutedText }}>{title}</Text>
          <Text testID="profile-delete-account-desc" style={{ fontSize: 12, color: surface.mutedText }}>
            {description}
          </Text>
        </PointerRowPressable>
      </SheetSection>
      <DeleteAccountModal
        visible={isAsking}
        userEmail={email ?? ''}
        userPhone={phoneNumber}
        onDelete={remove}
        onError={(error) =>
          analytics.trackAccountDeleteFailed(error instanceof Error ? error.message : 'unknown')
        }
        onClose={() => {
          analytics.trackAccountDeleteCancelled();
          setIsAsking(false);
        }}
      />
    </>
  );
}

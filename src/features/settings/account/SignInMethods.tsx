import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { getPublicAccountEmail, maskPhoneNumberForDisplay } from '@/stores/accountDisplay';
import { useAuthStore } from '@/stores/authStore';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { BindEmailDialog } from './BindEmailDialog';
import { useWechatLink } from './useWechatLink';

export function SignInMethods() {
  const { t } = useTranslation('settings');
  const email = getPublicAccountEmail(useAuthStore((state) => state.user?.email));
  return (
    <SheetSection title={t('sections.signIn')} testID="profile-sign-in-section">
      {isCnRegion() && !email ? (
        <MissingEmailRow />
      ) : (
        <SettingsRow
          testID="profile-email-row"
          icon="email"
          title={t('account.emailLabel')}
          subtitle={email ?? '—'}
        />
      )}
      {isCnRegion() && <PhoneRow />}
      {isCnRegion() && <WechatRow />}
    </SheetSection>
  );
}

function MissingEmailRow() {
  const { t } = useTranslation('settings');
  const [isBinding, setIsBinding] = useState(false);
  return (
    <>
      <SettingsRow
        testID="profile-bind-email"
        icon="email"
        title={t('account.emailLabel')}
        subtitle={t('account.emailNotBound')}
        trailing="chevron"
        value={t('account.bindEmail.trigger')}
        onPress={() => setIsBinding(true)}
      />
      {isBinding && <BindEmailDialog onClose={() => setIsBinding(false)} />}
    </>
  );
}

function PhoneRow() {
  const { t } = useTranslation('settings');
  const phoneNumber = maskPhoneNumberForDisplay(useAuthStore((state) => state.user?.phoneNumber));
  return (
    <SettingsRow
      testID="profile-phone-row"
      icon="smartphone"
      title={t('account.phoneLabel')}
      subtitle={phoneNumber ?? t('account.phoneNotBound')}
    />
  );
}

function WechatRow() {
  const { t } = useTranslation('settings');
  const isLinked = useAuthStore((state) => state.user?.wechatVerified === true);
  const { isInstalled, isLinking, handleBindWechat } = useWechatLink(!isLinked);
  const row = { icon: 'chat', title: t('account.wechatLabel') } as const;
  if (isLinked || !isInstalled) {
    const state = isLinked ? t('account.wechatLinked') : t('account.wechatNotLinked');
    return <SettingsRow {...row} testID="profile-wechat-row" subtitle={state} />;
  }
  return (
    <SettingsRow
      {...row}
      testID="profile-bind-wechat"
      subtitle={isLinking ? t('account.bindWechat.nativePending') : t('account.wechatNotLinked')}
      trailing={<LinkTrigger isLinking={isLinking} />}
      disabled={isLinking}
      onPress={() => void handleBindWechat()}
    />
  );
}

function LinkTrigger({ isLinking }: { isLinking: boolean }) {
  const { t } = useTranslation('settings');
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('account.bindWechat.trigger')}</Text>
      {isLinking ? (
        <ActivityIndicator size="small" color={surface.primaryAccent} />
      ) : (
        <VelmarionIcon name="chevron_right" size={20} color={surface.mutedText} accessibilityLabel="" />
      )}
    </View>
  );
}

import { lazy, Suspense } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { CLIENT_VERSION } from '@/platform/clientVersion';
import { downloadPart } from '@/platform/downloadPart';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DefaultServerButton } from './DefaultServerButton';
import { ArrivingMethods } from './forms/ArrivingMethods';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { GlobalSignInMethods } from './login/GlobalSignInMethods';
import { LoginPills } from './login/LoginPills';
import { useLogin } from './login/useLogin';

/** Only its own edition downloads it. */
const CnSignInMethods = lazy(async () => ({
  default: (await downloadPart(() => import('./cn/CnSignInMethods'))).CnSignInMethods,
}));

export function LoginScreen() {
  const { t } = useTranslation('auth');
  const login = useLogin();
  return (
    <AuthScreenShell
      title={t('loginForm.title')}
      description={t('loginForm.description')}
      header={<LoginPills />}
    >
      {isCnRegion() ? (
        <Suspense fallback={<ArrivingMethods />}>
          <CnSignInMethods login={login} />
        </Suspense>
      ) : (
        <GlobalSignInMethods login={login} />
      )}
      <DefaultServerButton />
      <VersionLine />
    </AuthScreenShell>
  );
}

function VersionLine() {
  const { surface } = useAppTheme();
  return (
    <Text
      style={{
        marginTop: 20,
        fontSize: 12,
        lineHeight: 16,
        textAlign: 'center',
        color: surface.mutedForeground,
      }}
    >
      v{CLIENT_VERSION.appVersion}
    </Text>
  );
}

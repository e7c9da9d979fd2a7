import { lazy, Suspense } from 'react';

import { useTranslation } from '@/locales/i18n';
import { isCnRegion } from '@/platform/appRegion';
import { downloadPart } from '@/platform/downloadPart';
import { useShortWindow } from '@/ui/layout/contentSize';

import { ArrivingMethods } from './forms/ArrivingMethods';
import { AuthScreenShell } from './forms/AuthScreenShell';
import { GlobalRegisterMethods } from './register/GlobalRegisterMethods';
import { useRegister } from './register/useRegister';

/** Only its own edition downloads it. */
const CnRegisterMethods = lazy(async () => ({
  default: (await downloadPart(() => import('./cn/CnRegisterMethods'))).CnRegisterMethods,
}));

export function RegisterScreen() {
  const { t } = useTranslation('auth');
  const short = useShortWindow();
  const register = useRegister();
  return (
    <AuthScreenShell
      title={t('registerForm.title')}
      description={short ? undefined : t('registerForm.description')}
    >
      {isCnRegion() ? (
        <Suspense fallback={<ArrivingMethods />}>
          <CnRegisterMethods register={register} />
        </Suspense>
      ) : (
        <GlobalRegisterMethods register={register} />
      )}
    </AuthScreenShell>
  );
}

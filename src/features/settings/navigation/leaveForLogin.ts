import { router } from 'expo-router';

import { goToLogin } from '@/auth/forms/goToLogin';

/** After the session has ended. */
export function leaveForLogin(): void {
  if (router.canDismiss()) router.dismissTo('/');
  goToLogin();
}

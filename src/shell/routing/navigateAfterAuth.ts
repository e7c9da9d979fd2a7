import { router } from 'expo-router';

import { resolveWebAuthRedirect } from './authRedirects';

/** Leaves the sign-in screens for good: going back doesn't return to them. `redirect` is a route parameter. */
export function navigateAfterAuth(redirect?: string): void {
  router.replace(resolveWebAuthRedirect(redirect) ?? '/(tabs)/(home)');
}

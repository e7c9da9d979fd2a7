/** Where a sign-in leads. */
import { router } from 'expo-router';

/** The app always goes on to its home tab, so it has no target. */
export function resolveWebAuthRedirect(_redirect: string | undefined): null {
  return null;
}

/** Spread into the parameters when one sign-in screen opens another. */
export function webAuthRedirectParam(_redirect: string | undefined): Record<string, string> {
  return {};
}

/** Leaves the sign-in screens for good: going back doesn't return to them. `redirect` is a route parameter. */
export function navigateAfterAuth(redirect?: string): void {
  router.replace(resolveWebAuthRedirect(redirect) ?? '/(tabs)/(home)');
}
